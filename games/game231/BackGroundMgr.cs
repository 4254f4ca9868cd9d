/*
 * Furnishes the village and the graveyard and switches between them. SetNormalMode and SetFgMode
 * only ask kit.Worlds for the change; the picture of the tombstone follows through the Changed
 * handler that the constructor adds. A click on the tombstone and a call of StartTombStoneShake
 * play the same clip.
 */
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>A village under the full moon, with a ghost and a restless tombstone; bats bring the graveyard of the free games.</summary>
public sealed class BackGroundMgr
{
    private const string Graveyard = "free";

    /// <summary>
    /// The swings shrink from 9 to 3 degrees and end at 0, so the stone stands upright again after
    /// 0.55 seconds.
    /// </summary>
    private static readonly Clip Shake = new Clip().Angle(
        (0, 0),
        (0.08f, 9),
        (0.2f, -8),
        (0.32f, 6),
        (0.44f, -3),
        (0.55f, 0)
    );

    private readonly SlotScene kit;
    private readonly Sprite tombstone;

    public BackGroundMgr(SlotScene kit)
    {
        this.kit = kit;
        kit.Home.AddMotes("#ffb050");
        kit.Home.AddDrift("leaf");
        kit.Home.AddFlyer("bat", 560, 190, 76);
        kit.Home.AddFlyer("bat", -570, 190, 60);
        kit.AddCharacter("ghost", 528, 258, kit.Home, y: 84).Add(Acts.Hover());

        var graveyard = kit.AddWorld(Graveyard);
        graveyard.AddMotes("#b0ff70");
        graveyard.AddMist("#70ff8050");
        Tokens = new(kit, graveyard.Node);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#5a1680", "swarm", "swarm", "sweet");

        tombstone = kit.Ground.AddSprite("tombstone", -592, -10, 104, 136, kit.Bundle);
        // With its pivot at the foot, the stone rocks on the ground instead of turning about its
        // middle.
        tombstone.Pivot = Pivot.Bottom;
        tombstone.Node.Add<ClipPlayer>();
        Touch.On(tombstone.Node.Add<HitArea>().Node).Click.Add(_ => StartTombStoneShake());
        kit.Worlds.Changed.Add(world =>
            tombstone.SpriteName = world.Name == Graveyard ? "tombstone_free" : "tombstone"
        );
    }

    public TokenPanel Tokens { get; }

    public void SetNormalMode() => kit.Worlds.Change("");

    public void SetFgMode()
    {
        // Reset before the change of world, so that the graveyard does not open with the token of
        // earlier free games.
        Tokens.ResetRightToken();
        kit.Worlds.Change(Graveyard);
    }

    public void StartTombStoneShake() => tombstone.Node.Need<ClipPlayer>().Play(Shake);
}
