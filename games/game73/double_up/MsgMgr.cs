/*
 * Builds every message beforehand as a sheet with an amount on it, and fades in the one that is
 * called for. ShowResult and ShowLineScore leave theirs standing while the caller runs the
 * player's amount, so ResetData has to follow them. ShowSevens closes its own. Amounts that count
 * up do so in a routine of their own, beside the timing of the message.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game73;

/// <summary>The messages of the double-up: how the comparison went, a line of sevens, and what a line pays.</summary>
public sealed class MsgMgr
{
    /// <summary>On the hull, where they hide neither symbols nor amounts.</summary>
    private const float HullY = -182;

    /// <summary>By result.</summary>
    private static readonly string[] Words = ["輸了", "平手", "贏了"];

    /// <summary>
    /// Kinds without an entry get no message, and ShowSevens would throw for them; DoubleGame calls
    /// it only if the round has a line of sevens.
    /// </summary>
    private static readonly Dictionary<enuRatioKind, string> SevenWords = new()
    {
        [enuRatioKind.SevenBlue] = "藍7連線",
        [enuRatioKind.SevenRed] = "紅7連線",
        [enuRatioKind.SevenAny] = "任意7連線",
    };

    private readonly SoundMgr sounds;
    private readonly Node m_goBlackBG;
    private readonly Message[] m_dg_MsgStateWord;
    private readonly Dictionary<enuRatioKind, Message> m_dg_MsgStateLine;
    private readonly Message m_dg_MsgScore;

    public MsgMgr(SlotScene kit, SoundMgr sounds)
    {
        this.sounds = sounds;
        m_goBlackBG = kit.Notices.AddCover("Dark", "#04020c60").Node;
        m_goBlackBG.Active = false;
        // The position in Words is the number of the result, which names the picture here and is
        // the index in ShowResult.
        m_dg_MsgStateWord = [.. Words.Select((word, result) => AddBanner(kit, word, $"result_{result}"))];
        m_dg_MsgStateLine = SevenWords.ToDictionary(line => line.Key, line => AddSevens(kit, line.Key, line.Value));
        m_dg_MsgScore = AddBanner(kit, "連線獎金", "hat");
    }

    /// <summary>What the line pays; it drains into the player's amount.</summary>
    public ScoreNumber LineScore => m_dg_MsgScore.Amount;

    /// <summary>The word stays until <see cref="ResetData"/>.</summary>
    public IEnumerator ShowResult(enuDGResult result, long score)
    {
        var word = m_dg_MsgStateWord[(int)result];
        m_goBlackBG.Active = true;
        word.Sheet.FadeIn(frames: 5, grows: true);
        // A loss stands there at once, while a gain starts from 0 and is counted up: -500 shows
        // -500, 500 shows 0 first, and a draw stays at 0.
        word.Amount.Set(Math.Min(0, score));
        if (score > 0)
            Count(word, score);
        yield return Wait.Seconds(1);
        // Only the dark cover goes here, so the amounts behind it are clear to see when they start
        // to run.
        m_goBlackBG.Active = false;
        yield return null;
    }

    public IEnumerator ShowSevens(enuRatioKind kind, long score)
    {
        var line = m_dg_MsgStateLine[kind];
        line.Sheet.FadeIn(0);
        line.Amount.Set(0);
        // Not waited for: the sheet fades after 3 seconds, however far the count has come.
        Count(line, score);
        yield return Wait.Seconds(3);
        line.Sheet.FadeOut();
        yield return null;
    }

    /// <summary>The message stays until <see cref="ResetData"/>.</summary>
    public IEnumerator ShowLineScore(long score)
    {
        var shown = Wait.Seconds(2.2f);
        m_dg_MsgScore.Sheet.FadeIn(0);
        LineScore.Set(score);
        // The node that AddBanner puts around the number alone, so ribbon, picture and word keep
        // their size while the number grows.
        var place = LineScore.Node.Parent!;
        // A scale of zero hides the number for the next 20 frames, until the tween takes it to 1.
        place.LocalScale = default;
        yield return Wait.Frames(20);
        Tween.Value(0, 1, Fader.Frames * Time.Delta, size => place.LocalScale = new(size, size, 1)).Bind(LineScore);
        yield return shown;
        yield return LineScore.Flash();
    }

    public void ResetData()
    {
        // The sevens are left out because ShowSevens has faded them already. All results are
        // faded, so nobody has to remember which one was shown.
        foreach (var message in m_dg_MsgStateWord.Append(m_dg_MsgScore))
            message.Sheet.FadeOut();
    }

    private static Message AddBanner(SlotScene kit, string word, string picture)
    {
        var sheet = Fader.Create(kit.Notices, word, 0, HullY);
        sheet.Node.AddSprite("ribbon", 0, 0, 720, 104, kit.Bundle).Node.AddGlints(0, 0, 700, 120, rate: 10);
        sheet.Node.AddSprite(picture, -290, 12, atlas: kit.Bundle).Node.Beating();
        kit.AddWord(sheet.Node, word, -116, 4, 104, 220);
        return new(sheet, ScoreNumber.Create(kit, sheet.Node.AddNode("Place", 156), 0, 2, 66, 290));
    }

    private static Message AddSevens(SlotScene kit, enuRatioKind kind, string word)
    {
        var sheet = Fader.Create(kit.Notices, word);
        sheet.Node.AddCover("Shade", "#04020ca0");
        sheet.Node.AddRays(0, 40, 1100, kind == enuRatioKind.SevenBlue ? "#60b0ff" : "#ff8050");
        sheet.Node.AddSparks(Color.White).Rate = 50;
        var plaque = sheet.Node.AddSprite("plaque", 0, -50, atlas: kit.Bundle).Node.SpringingUp();
        // With three icons, x comes to -190, 0 and 190, and the middle one stands 26 higher, at
        // 216.
        foreach (var (i, icon) in Stall.IconsOf(kind).Index())
            plaque
                .AddSprite(SymbolNames.Of(icon), (i - 1) * 190, 190 + i % 2 * 26, 220, 220, kit.Bundle)
                .Node.Beating();
        kit.AddWord(plaque, word, 0, 40, 110, 480);
        return new(sheet, ScoreNumber.Create(kit, plaque, 0, -66, 96, 460));
    }

    /// <summary>
    /// Returns at once; the count and its sound run on as a routine of the sound manager.
    /// </summary>
    private void Count(Message message, long score) => sounds.Run(sounds.Counting(score, message.Amount.RunTo(score)));

    private sealed record Message(Fader Sheet, ScoreNumber Amount);
}
