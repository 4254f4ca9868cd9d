using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game222;

public enum MessageType
{
    FG_IN,
    FG_OUT,
    BG_IN,
    BG_OUT,
    ADD_BOARD,
}

/// <summary>The five notices.</summary>
public sealed class MessageMgr(IReadOnlyDictionary<MessageType, TimedNotice> notices)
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

    /// <summary>The size of an amount's figures: each further character takes something off.</summary>
    public static int GetSize(long score)
    {
        var extra = score.ToString(CultureInfo.InvariantCulture).Length - ChangeSizeCount;
        return Math.Clamp(MaxFontSize - ReduceSize * extra, MinFontSize, MaxFontSize);
    }

    /// <summary>Ends when the notice has gone.</summary>
    public IEnumerator OpenMessage(MessageType type, Action onClick, long score = 0)
    {
        foreach (var amount in notices[type].Node.GetBelow<NumberFit>(inactiveToo: true))
            amount.Most = LargestAmount * GetSize(score) / MaxFontSize;
        yield return notices[type].Ask(score);
        onClick();
        yield return notices[type].UntilGone();
    }

    /// <summary>This notice has no button.</summary>
    public IEnumerator OpenAddBoard(Action addBoard)
    {
        var notice = notices[MessageType.ADD_BOARD];
        notice.Open();
        yield return Wait.Seconds(AddBoardMoment);
        addBoard();
        yield return Wait.Seconds(DelayEndAddBoard);
        notice.Close();
        yield return notice.UntilGone();
    }
}
