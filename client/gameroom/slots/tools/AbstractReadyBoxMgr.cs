using System.Numerics;
using Engine;

namespace Game.Tool;

/// <summary>Frames on the reels that still run while a feature may land.</summary>
public abstract class AbstractReadyBoxMgr : Component
{
    private bool playing;
    private int boxLength;
    private Func<int> getStartShowReadyBoxIndex = () => -1;

    /// <summary>One frame; set by the scene.</summary>
    public Template clone { get; set; } = null!;

    /// <param name="getShowReadyBoxIndex">The first reel that gets a frame; negative for none.</param>
    public void Init(Vector3[] v3ArrBoardCoordinates, Func<int> getShowReadyBoxIndex)
    {
        getStartShowReadyBoxIndex = getShowReadyBoxIndex;
        boxLength = v3ArrBoardCoordinates.Length;
        foreach (var place in v3ArrBoardCoordinates)
        {
            var box = clone.Create(Node);
            box.LocalPosition = place;
            InitAniItem(box);
        }
    }

    /// <summary>A reel has reached its stop: frames the reels to come, or takes this reel's frame away.</summary>
    public void SetFrameAniState(int reelIndex)
    {
        var start = getStartShowReadyBoxIndex();
        if (start < 0 || start > reelIndex + 1)
            return;
        if (!playing)
        {
            playing = true;
            for (var i = 0; i < boxLength; i++)
                SetActive(i, i >= start);
            return;
        }
        SetActive(reelIndex, false);
        playing = reelIndex != boxLength - 1;
    }

    protected abstract void InitAniItem(Node box);

    protected abstract void TickAnimation(int index);

    protected abstract void SetActive(int index, bool status);

    protected override void OnUpdate()
    {
        for (var i = 0; playing && i < boxLength; i++)
            TickAnimation(i);
    }
}
