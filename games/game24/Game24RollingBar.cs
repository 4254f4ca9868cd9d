using Engine;
using Games.Kit;
using Public;

namespace Game24;

/// <summary>
/// One reel. It runs towards lower positions, which come in at the top; told to stop, it is there on the next frame, and
/// bounces.
/// </summary>
public sealed class Game24RollingBar : Component
{
    private const int maxSpeed = 61;
    private const float acceleration = 1.5f;

    /// <summary>Arrives from above, and hops once.</summary>
    private static readonly RollStopSetting setting = new(
        new Curve((0, 0.5f), (0.35f, 0, Ease.InQuad), (0.6f, 0.12f, Ease.OutQuad), (1, 0, Ease.InQuad)),
        0.28f
    );

    private static readonly Color dark = Color.FromHex("#808080");

    /// <summary>From the top row to the one below the window.</summary>
    private readonly List<Sprite> m_SlotUnitList = [];

    private int reel;
    private float m_iHeight;
    private float top;
    private RollStop_ReboundByAniCurve m_juxReboundEffect = null!;
    private Status m_enuStatus;
    private float m_fCurrentHead;
    private float m_fCurrentSpeed;
    private int TimeCount;
    private int ilastIndex;
    private int stop;

    private enum Status
    {
        NO_ACTION,
        RUN,
        STOP,
        SHOCK,
    }

    /// <summary>Frames after which the icons that come in are blurred.</summary>
    public int m_iChangeState1Tick { get; set; }

    /// <summary>What its top row shows.</summary>
    public int Position { get; private set; }

    /// <summary>Where the next game starts: the house may choose another place than the reel has come to.</summary>
    public int StartIndex { get; set; }

    /// <summary>It has come to its stop, and is about to bounce.</summary>
    public Signal<int> Landed { get; } = new();

    public bool IsDark
    {
        set
        {
            foreach (var icon in m_SlotUnitList)
                icon.Color = value ? dark : Color.White;
        }
    }

    private bool IsBlurred => TimeCount > m_iChangeState1Tick;

    public static Game24RollingBar Create(SlotScene kit, int reel)
    {
        var shape = kit.Shape;
        var node = kit.Reels.AddNode($"RollingBar{reel}", shape.MiddleOf(new(reel, 0)).X, 0);
        return node.Add<Game24RollingBar>(bar =>
        {
            (bar.reel, bar.m_iHeight, bar.top) = (reel, shape.CellHeight, shape.CellHeight);
            bar.m_juxReboundEffect = new(setting, shape.CellHeight);
            for (var row = 0; row <= shape.Rows; row++)
                bar.m_SlotUnitList.Add(
                    node.AddSprite(SymbolNames.Of(0), 0, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle)
                );
            bar.Show(0);
        });
    }

    /// <summary>Puts the reel there at once.</summary>
    public void Show(int position)
    {
        (Position, StartIndex) = (position, position);
        for (var row = 0; row < m_SlotUnitList.Count; row++)
            SetIcon(row, position + row, isBlurred: false);
        m_fCurrentHead = 0;
        fixPositioning();
    }

    /// <summary>What it shows rolls out, whatever the position from which it starts.</summary>
    public void StartRoll()
    {
        (TimeCount, m_fCurrentHead, m_fCurrentSpeed) = (0, 0, 1);
        (ilastIndex, m_enuStatus) = (StartIndex - 1, Status.RUN);
    }

    /// <summary>Does nothing to a reel that doesn't run.</summary>
    public void StopRoll(int position)
    {
        if (m_enuStatus == Status.RUN)
            (m_enuStatus, stop) = (Status.STOP, position);
    }

    protected override void OnUpdate()
    {
        switch (m_enuStatus)
        {
            case Status.RUN:
                Roll();
                break;
            case Status.STOP:
                Show(stop);
                m_juxReboundEffect.resetEffect();
                m_enuStatus = Status.SHOCK;
                Landed.Call(reel);
                break;
            case Status.SHOCK:
                if (m_juxReboundEffect.doEffect(ref m_fCurrentHead))
                    (m_enuStatus, m_fCurrentHead) = (Status.NO_ACTION, 0);
                fixPositioning();
                break;
        }
    }

    private void Roll()
    {
        m_fCurrentSpeed = m_fCurrentSpeed < maxSpeed ? m_fCurrentSpeed * acceleration : maxSpeed;
        m_fCurrentHead -= m_fCurrentSpeed;
        if (m_fCurrentHead <= 0)
        {
            m_fCurrentHead += m_iHeight;
            m_SlotUnitList.Insert(0, m_SlotUnitList[^1]);
            m_SlotUnitList.RemoveAt(m_SlotUnitList.Count - 1);
            SetIcon(0, ilastIndex-- + Strips.Length, IsBlurred);
            if (ilastIndex < 0)
                ilastIndex += Strips.Length;
        }
        fixPositioning();
        TimeCount++;
    }

    private void SetIcon(int row, int position, bool isBlurred)
    {
        var symbol = (int)Strips.At(reel, position);
        m_SlotUnitList[row].SpriteName = isBlurred ? SymbolNames.Blurred(symbol) : SymbolNames.Of(symbol);
    }

    private void fixPositioning()
    {
        for (var row = 0; row < m_SlotUnitList.Count; row++)
            m_SlotUnitList[row].Node.LocalPosition = new(0, top - row * m_iHeight + m_fCurrentHead, 0);
    }
}
