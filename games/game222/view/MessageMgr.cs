/*
 * Shows a notice by its number and lets a coroutine wait until it has been answered and has gone.
 * The enum value itself is the index given to the base class, so the order of the members must
 * match that of the notices. Both methods follow the notice through AwaitsButton and IsShowing.
 */
using System.Collections;
using Engine;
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

    public MessageMgr() => m_iFgMoreIndex = (int)MessageType.ADD_BOARD;

    /// <summary>Ends when the notice has gone.</summary>
    public IEnumerator OpenMessage(MessageType type, Action onClick, long score = 0)
    {
        Show((int)type, ZibUtility.GetNumberWithComma(score));
        yield return Wait.While(() => AwaitsButton);
        // Runs once the button no longer waits, before the notice has gone.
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
        // Closes the notice only if it is still waiting after the two pauses.
        if (AwaitsButton)
            CloseGetFreeGame();
        yield return Wait.While(() => IsShowing);
    }
}
