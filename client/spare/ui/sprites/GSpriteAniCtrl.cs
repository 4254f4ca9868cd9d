using Engine;

namespace Lobby;

/// <summary>
/// Flips through a sprite's pictures, which are named alike and numbered: "light_1", "light_2" and so on. It plays when it
/// is told to, and can go over to another sprite at the end.
/// </summary>
public sealed class GSpriteAniCtrl : Component
{
    private bool isDue;
    private bool mActive;
    private float mDelta;
    private int cyclesLeft = 1;

    /// <summary>0 holds the picture.</summary>
    public int mFPS { get; set; } = 30;

    /// <summary>Starts a play of <see cref="nPlayTimes"/> cycles.</summary>
    public bool bPlayOnce
    {
        get => isDue;
        set
        {
            isDue = value;
            if (value)
                Enabled = true;
        }
    }

    public int nStartIndex { get; set; } = 1;

    public int nEndIndex { get; set; } = 12;

    public int nPlayTimes { get; set; } = 1;

    /// <summary>Goes on until it is stopped.</summary>
    public bool bAlwaysPlay { get; set; }

    /// <summary>Stops at the end of the cycle.</summary>
    public bool bStopPlay { get; set; }

    /// <summary>Stops at the picture <see cref="nStopAt"/>.</summary>
    public bool bStopAtOnce { get; set; }

    public int nStopAt { get; set; }

    /// <summary>Shows the present cycle backwards.</summary>
    public bool bReversOnce { get; set; }

    /// <summary>Goes over to <see cref="NextSprite"/> when the play ends.</summary>
    public bool bNeedChange { get; set; }

    public Atlas? NextAtlas { get; set; }

    public string NextSprite { get; set; } = "";

    /// <summary>The node's own, if none is set.</summary>
    public Sprite? mSprite { get; set; }

    public int mIndex { get; private set; }

    public bool bIsPlayEnd => !mActive && !bPlayOnce && !bStopAtOnce;

    protected override void OnStart()
    {
        mSprite ??= Node.Get<Sprite>();
        mIndex = nStartIndex;
        Enabled = bAlwaysPlay || bPlayOnce;
    }

    protected override void OnUpdate()
    {
        if (!mActive || mSprite == null || mFPS <= 0)
            return;
        mDelta += Time.UnscaledDelta;
        var period = 1f / mFPS;
        if (mDelta <= period)
            return;
        mDelta -= period;
        if (mIndex < nEndIndex)
            Advance(mSprite);
        else
            EndCycle(mSprite);
    }

    protected override void OnLateUpdate()
    {
        if (!bPlayOnce)
            return;
        (bPlayOnce, mActive, cyclesLeft) = (false, true, nPlayTimes);
    }

    private void Advance(Sprite sprite)
    {
        mIndex++;
        Show(sprite);
        if (bStopAtOnce && mIndex == nStopAt)
            bStopPlay = bStopAtOnce = mActive = false;
    }

    private void EndCycle(Sprite sprite)
    {
        mIndex = nStartIndex;
        cyclesLeft--;
        if (bStopPlay || (cyclesLeft <= 0 && !bAlwaysPlay) || (bStopAtOnce && nStartIndex == nStopAt))
            Stop(sprite);
        Show(sprite);
        bReversOnce = false;
    }

    private void Stop(Sprite sprite)
    {
        bStopPlay = bStopAtOnce = mActive = Enabled = false;
        if (!bNeedChange || NextSprite == "" || NextAtlas == null)
            return;
        cyclesLeft = nPlayTimes;
        (sprite.Atlas, sprite.SpriteName) = (NextAtlas, NextSprite);
        bNeedChange = bReversOnce = false;
    }

    private void Show(Sprite sprite)
    {
        var underscore = sprite.SpriteName.IndexOf('_');
        var number = bReversOnce ? nEndIndex - mIndex + 1 : mIndex;
        sprite.SpriteName = sprite.SpriteName[..(underscore + 1)] + number;
    }
}
