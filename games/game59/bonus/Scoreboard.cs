using System.Globalization;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The board beside the field: inning and multiplier, the bases that are taken, the total rate, strikes and outs.</summary>
public sealed class Scoreboard
{
    private const float X = 440;
    private const float Y = 188;
    private const float Scale = 0.86f;

    /// <summary>Home plate, then the bases, as a small diamond.</summary>
    private static readonly Vector2[] Diamond = [new(0, -18), new(30, 0), new(0, 18), new(-30, 0)];

    private readonly Sprite whole;
    private readonly Node[] m_gameNameS;
    private readonly AbstractSpriteNumber m_gameRatePicMgr;
    private readonly AbstractSpriteNumber m_totalNumPicMgr;
    private readonly Sprite m_yellowFrameAni;
    private readonly Particles m_totalFireAni;
    private readonly Sprite[] m_runnerPic;
    private readonly Lamp[] m_strikeDataLight;
    private readonly Lamp[] m_outDataLight;
    private float m_fAllTotalRateNum;

    public Scoreboard(SlotScene kit, Node layer)
    {
        var board = layer.AddNode("Scoreboard", X, Y);
        board.LocalScale = new(Scale, Scale, 1);
        whole = board.Add<Sprite>();
        board.AddSprite("window", 0, 0, 444, 232, kit.Bundle);
        m_gameNameS = [.. Game59BonusGame.Innings.Select(name => kit.AddWord(board, name, -120, 68, 48, 150))];
        m_runnerPic = [.. Diamond.Select(bag => board.AddSprite("bag", 18 + bag.X, 68 + bag.Y, 36, 20, kit.Bundle))];
        m_gameRatePicMgr = kit.AddNumber(board, 136, 68, 58);
        board.AddSprite("field", 0, 0, 384, 82, kit.Bundle);
        m_yellowFrameAni = board.AddSprite("win_frame", 0, 0, 400, 98, kit.Bundle);
        m_totalFireAni = FireWall.AddFlames(kit, board, 64, -34, 230);
        board.AddLabel("總倍率", -170, 0, 26, TextStyle.Outlined, 90, Align.Left);
        m_totalNumPicMgr = kit.AddNumber(
            board.AddNode("Total").Add<NumberFit>(fit => fit.Width = 240).Node,
            176,
            0,
            78,
            Align.Right,
            "gold"
        );
        m_strikeDataLight = AddLamps("好球", -182, "lamp_strike");
        m_outDataLight = AddLamps("出局", 14, "lamp_out");
        Total = m_totalNumPicMgr.Node;

        Lamp[] AddLamps(string name, float x, string lit)
        {
            board.AddLabel(name, x, -68, 26, TextStyle.Outlined, 60, Align.Left);
            return [.. Enumerable.Range(0, 3).Select(i => new Lamp(kit, board, lit, x + 74 + i * 34, -68, 36))];
        }
    }

    /// <summary>Where the runners' rates fly to.</summary>
    public Node Total { get; }

    public string TotalText => m_fAllTotalRateNum.ToString("0.0", CultureInfo.InvariantCulture);

    /// <summary>A camera that comes near brings players behind the board, which makes way for them.</summary>
    public void MakeWay(float zoom) => whole.Alpha = Maths.Clamp01((1.35f - zoom) / 0.2f);

    public void Reset()
    {
        m_fAllTotalRateNum = 0;
        AddTotal(0);
        ShowInning(1);
        (m_yellowFrameAni.Alpha, m_totalFireAni.Rate) = (0, 0);
    }

    /// <summary>Nobody is on the bases, and nobody is out.</summary>
    public void ShowInning(int inning)
    {
        for (var i = 0; i < m_gameNameS.Length; i++)
            m_gameNameS[i].Active = i == Baseball.IndexOf(inning);
        m_gameRatePicMgr.SetNumber($"x{Baseball.MultiplierOf(inning)}");
        SetRunners([], hasRun: false);
        ClearStrikes();
        Array.ForEach(m_outDataLight, lamp => lamp.Reset());
    }

    public void AddTotal(float rate)
    {
        m_fAllTotalRateNum += rate;
        m_totalNumPicMgr.SetNumber(TotalText);
    }

    /// <summary>The total catches fire, and the frame round it flares up twice.</summary>
    public void Flare()
    {
        m_totalFireAni.Rate = 90;
        Tween
            .Sequence()
            .Then(0, 1, 0.17f, alpha => m_yellowFrameAni.Alpha = alpha)
            .Then(1, 0, 0.17f, alpha => m_yellowFrameAni.Alpha = alpha)
            .Then(0, 1, 0.17f, alpha => m_yellowFrameAni.Alpha = alpha)
            .Call(() => m_totalFireAni.Rate = 0)
            .Then(1, 0, 0.3f, alpha => m_yellowFrameAni.Alpha = alpha)
            .Bind(m_yellowFrameAni);
    }

    /// <param name="bases">Those that are taken.</param>
    /// <param name="hasRun">Somebody has come home in this inning, and so there will be another one.</param>
    public void SetRunners(IEnumerable<int> bases, bool hasRun)
    {
        var taken = bases.ToHashSet();
        for (var i = 0; i < m_runnerPic.Length; i++)
            m_runnerPic[i].SpriteName = (i == 0 ? hasRun : taken.Contains(i)) ? "bag_lit" : "bag";
    }

    public void SetStrikeLight(int strikes) => m_strikeDataLight[strikes - 1].Play();

    public void SetOutLight(int outs) => m_outDataLight[outs - 1].Play();

    public void ClearStrikes() => Array.ForEach(m_strikeDataLight, lamp => lamp.Reset());
}
