/*
 * Sets the contract for showing a great win: a caller can ask whether a win at a given bet needs
 * the show, start it with a finish type, stop it, and register three callbacks without arguments.
 */
using Engine;

namespace Public;

/// <summary>Shows a great win over the whole screen.</summary>
public abstract class ASuperWinControl : Component
{
    public delegate void OnSpecailWinFinish();

    public enum EFinishType
    {
        RunScoreAfterFlash,
        RunScore,
    }

    public abstract void SetSpecailWinFinishCallBack(
        OnSpecailWinFinish runScoreAfterFlash,
        OnSpecailWinFinish runScore,
        OnSpecailWinFinish onShow
    );

    public abstract void SetSuperWinOfGame(int gameNumber);

    public abstract bool IsNeedShowSuperWin(long win, int bet);

    public abstract void Show(long win, int bet, bool autoPlay, EFinishType finishType);

    public abstract void Stop();
}
