/*
 * Plays the archer's gestures and, after a round whose best icon has a guest, lets that guest take
 * his place. Report sends the archer out and starts the guest's clip; when this completes, its
 * handler hides the guest and plays the archer's entrance. Start ends a visit that is still going
 * on when the next round begins.
 */
using Engine;
using Games.Kit;

namespace Game45;

/// <summary>The archer beside the board. After a good round somebody whom he has served comes out to thank him.</summary>
public sealed class Charactor
{
    private const string Drawn = "drawn";
    private const string Loose = "loose";
    /// <summary>
    /// In seconds, so a clip of 45 * Frame lasts 0.75 s.
    /// </summary>
    private const float Frame = 1 / 60f;
    private const float X = -508;

    /// <summary>Behind the panel, from where guests rise.</summary>
    private const float Below = -260;

    private readonly SlotScene kit;
    private readonly Character archer;

    /// <summary>By the icon that stands for them.</summary>
    private readonly Dictionary<int, Character> guests;

    public Charactor(SlotScene kit)
    {
        this.kit = kit;
        archer = Character.Create(kit.Ground, kit.Bundle, "hero", 316, X, -6);
        archer.CastShadow();
        archer.AddSkin(Drawn, (Character.Figure, "hero")).AddSkin(Loose, (Character.Figure, "hero_loose"));
        // The shot shows the loosed bow from its start and the drawn one again from frame 38 of
        // 40, ready for the next volley.
        archer.Add(
            Acts.Enter("in", 32 * Frame, from: -260).Skin(0, Drawn),
            Acts.Leave("out", 18 * Frame, to: -260),
            Acts.Rock("start", 19 * Frame).Skin(0, Drawn),
            Acts.Attack("shoot", 40 * Frame, reach: -22).Skin(0, Loose).Skin(38 * Frame, Drawn),
            Acts.Rock("small", 46 * Frame),
            Acts.Cheer("big", 60 * Frame),
            Acts.Cheer("awards", 45 * Frame),
            Acts.Sleep("fail", 50 * Frame)
        );
        guests = new()
        {
            [3] = AddGuest("knight"),
            [4] = AddGuest("bishop"),
            [5] = AddGuest("lady"),
        };
    }

    public void Start()
    {
        foreach (var guest in guests.Values)
            guest.Node.Active = false;
        Play("start");
    }

    public void Shoot() => Play("shoot");

    public void Win(long win) => Play(kit.IsSmall(win) ? "small" : "big");

    public void WinBonus() => Play("awards");

    /// <summary>The round is over.</summary>
    /// <param name="icon">The best that was hit; none if it is negative.</param>
    public void Report(int icon)
    {
        // Examples: -1 plays the failure, 4 brings the bishop, 6 the big cheer, and 2 the small
        // one.
        if (icon < 0)
            Play("fail");
        else if (guests.TryGetValue(icon, out var guest))
        {
            // Without a resting clip he does not fall back to idling beside the guest once he is
            // out. Play puts it back.
            archer.RestClip = null;
            archer.Play("out");
            guest.Node.Active = true;
            guest.Play("report");
        }
        else
            Play(icon == 6 ? "big" : "small");
    }

    private void Play(string clip)
    {
        archer.RestClip = Acts.IdleName;
        archer.Play(clip);
    }

    private Character AddGuest(string figure)
    {
        var guest = Character.Create(kit.Ground, kit.Bundle, figure, 250, X, -24);
        // The guest is up at 0.22 s, sways 8 degrees to either side, starts down at 0.75 s and is
        // gone at about 0.97 s.
        guest.Add(
            new Clip("report")
                .On(Character.Body)
                .Y((0, Below), (0.22f, 0, Ease.OutBack), (0.75f, 0), (58 * Frame, Below, Ease.InBack))
                .Angle((0.22f, 0), (0.36f, 8), (0.52f, -8), (0.68f, 0))
        );
        guest.RestClip = null;
        guest.Completed.Add(_ =>
        {
            guest.Node.Active = false;
            Play("in");
        });
        guest.Node.Active = false;
        return guest;
    }
}
