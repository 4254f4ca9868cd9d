namespace Game.Tool;

/// <summary>The usual win lines.</summary>
public sealed class DrawLine : AbstractDrawLine;
