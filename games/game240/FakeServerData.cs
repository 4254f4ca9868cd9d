namespace Game240;

/// <summary>The family's test boards with this game's icons.</summary>
public sealed class FakeServerData() : Games.StayingWilds.FakeServerData(Rules.CreateData());
