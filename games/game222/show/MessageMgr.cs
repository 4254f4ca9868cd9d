using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;
using Utility;

namespace Game222;

public enum MessageType
{
    FG_IN,
    FG_OUT,
    BG_IN,
    BG_OUT,
    ADD_BOARD,
}

/// <summary>The five notices, in the order of <see cref="MessageType"/>.</summary>
public sealed class MessageMgr : Games.Kit.MessageMgr
{
    private const float AddBoardMoment = 1;
    private const float DelayEndAddBoard = 0.5f;

    // so many characters of an amount have room in the largest size
    private const int ChangeSizeCount = 9;
    private const int ReduceSize = 3;
    private const int MaxFontSize = 32;
    private const int MinFontSize = 10;

    /// <summary>What the largest size makes of a notice's usual number.</summary>
    private const float LargestAmount = 0.68f;

    public MessageMgr() => m_iFgMoreIndex = (int)MessageType.ADD_BOARD;

    /// <summary>The size of an amount's figures: each further character takes something off.</summary>
    public static int GetSize(long score)
    {
        var extra = score.ToString(CultureInfo.InvariantCulture).Length - ChangeSizeCount;
        return Math.Clamp(MaxFontSize - ReduceSize * extra, MinFontSize, MaxFontSize);
    }

    /// <summary>Ends when the notice has gone.</summary>
    public IEnumerator OpenMessage(MessageType type, Action onClick, long score = 0)
    {
        var notice = m_arraniEvent[(int)type];
        notice.m_gojButton!.Interactable = false;
        foreach (var amount in notice.Node.GetBelow<NumberFit>(inactiveToo: true))
            amount.Most = LargestAmount * GetSize(score) / MaxFontSize;
        Show((int)type, ZibUtility.GetNumberWithComma(score));
        yield return Wait.While(() => AwaitsButton);
        onClick();
        yield return Wait.While(() => IsShowing);
    }

    /// <summary>This notice has no button.</summary>
    public IEnumerator OpenAddBoard(Action addBoard)
    {
        Show(m_iFgMoreIndex);
        yield return Wait.Seconds(AddBoardMoment);
        addBoard();
        yield return Wait.Seconds(DelayEndAddBoard);
        if (AwaitsButton)
            CloseGetFreeGame();
        yield return Wait.While(() => IsShowing);
    }

    /// <summary>The button works from now on.</summary>
    protected override void OnStartAniEnd(int index)
    {
        m_arraniEvent[index].m_gojButton?.Interactable = true;
        base.OnStartAniEnd(index);
    }
}
