using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>A reel. What runs by on it depends on the game: dice only now and then, and wilds never close together.</summary>
public sealed class CBarUnit : SymbolBar
{
    /// <summary>
    /// Speeds are meant for cells 78 high; so much slower, lower ones pass in the same frames. A trace more, lest a cell
    /// that arrives exactly at a frame's end is held back by rounding.
    /// </summary>
    public const float Pace = 70f / 78 * 1.00001f;

    private const int DrawsBetweenDice = 20;

    /// <summary>Counts the three symbols after a wild of the free games.</summary>
    private int m_iFreeWild;

    /// <summary>Dice may run by.</summary>
    public bool m_bShowDice { get; set; } = true;

    /// <summary>Set by the scene: the first reel of a board takes the tall and great wilds down with it.</summary>
    public WildBand? m_SlotMove { get; set; }

    public Signal Rested { get; } = new();

    private CBarManager Mother => (CBarManager)m_mother;

    public override void setRun(int[]? targets)
    {
        m_bShowDice = true;
        if (targets == null)
            m_iAutoStopTick = -1;
        var rested = !isRun();
        base.setRun(targets);
        if (rested)
            m_fCurrentSpeed = Pace;
    }

    public override void fixPositioning()
    {
        base.fixPositioning();
        m_SlotMove?.fixPositioning(m_fCurrentSpeed, m_iHeight);
    }

    public override int getRandomPic() =>
        Mother.PictureOf(
            OnBoard(
                Mother.m_GameType switch
                {
                    enuGameType.Normal => DrawNormal(),
                    enuGameType.Free => DrawFree(),
                    _ => Maths.RandomInt(2, WILD_ICON),
                },
                Mother.Board
            )
        );

    public override void onFinish()
    {
        setDisable(m_iUnitConut);
        base.onFinish();
        Rested.Call();
    }

    private int DrawNormal()
    {
        var icon = Maths.RandomInt(2, m_bShowDice && Mother.m_iDiceCounter == 0 ? DICE_ICON + 1 : DICE_ICON);
        if (m_bShowDice && (icon == DICE_ICON || Mother.m_iDiceCounter > 0))
            Mother.m_iDiceCounter = (Mother.m_iDiceCounter + 1) % DrawsBetweenDice;
        return icon;
    }

    private int DrawFree()
    {
        var icon = Maths.RandomInt(2, m_iFreeWild == 0 ? WILD_ICON + 1 : WILD_ICON);
        if (icon == WILD_ICON || m_iFreeWild > 0)
            m_iFreeWild = (m_iFreeWild + 1) % 4;
        return icon;
    }
}
