using Engine;
using Game251;

namespace Games.Kit;

/// <summary>What lies behind and beside the board.</summary>
public sealed partial class SlotScene
{
    public Worlds Worlds { get; }

    /// <summary>The world of the base game.</summary>
    public World Home { get; }

    /// <summary>The upper edge of the slot panel, in front of every world.</summary>
    public Node Ground { get; }

    /// <summary>The world of a feature, hidden until <see cref="Worlds"/> shows it.</summary>
    /// <param name="name">As in the theme: "free" takes "scenery_free", and "frame_free" and "reels_free" if there are such.</param>
    public World AddWorld(string name) => Worlds.Add(Bundle, name);

    /// <summary>Brings the base game's world to life with specks of light, and small things that drift by.</summary>
    public void AddScenery(params string[] drifting)
    {
        Home.AddMotes("#ffe9b0");
        if (drifting.Length > 0)
            Home.AddDrift(drifting);
    }

    /// <summary>Somebody who stands beside the board, and cheers at every win that is worth it.</summary>
    /// <param name="figure">One of the theme's characters.</param>
    /// <param name="world">Where it belongs; it stays through all worlds if left out.</param>
    public Character AddCharacter(string figure, float x, int size, World? world = null, float y = -10)
    {
        var character = Character.Create(world?.Ground ?? Ground, Bundle, figure, size, x, y);
        if (x < 0 && Game251Main.IsInTournamentGame)
            StandBelowRanking(character.Node, y + size);
        // higher up it stands on something else, or flies
        if (y <= 0)
            character.CastShadow();
        Won.Add(win =>
        {
            if (!IsSmall(win) && character.Node.ActiveInTree && character.Playing == character.RestClip)
                character.Play(Acts.CheerName);
        });
        return character;
    }

    /// <summary>The tournament's board takes the upper part of the left side.</summary>
    private static void StandBelowRanking(Node figure, float top)
    {
        const float room = 168;
        var scale = Math.Min(1, room / top);
        figure.LocalScale = new(scale, scale, 1);
        figure.LocalPosition = figure.LocalPosition with { Y = figure.LocalPosition.Y * scale };
    }
}
