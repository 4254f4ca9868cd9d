using System.Numerics;
using Engine;

namespace Public;

/// <summary>A cell of a <see cref="FrameMachina"/>: a reel of its own with one icon. Everything is counted in frames.</summary>
public sealed class FrameUnit : Component
{
    private EStep animateType;
    private int counter;
    private float stopDegree;
    private int destination;
    private float currentSpeed = 1;
    private float currentHead;
    private int upIndex;
    private int downIndex;
    private string[] textureNames = [];
    private int singleTextureHeight = 160;
    private FrameMachina mother = null!;

    private enum EStep
    {
        Rest,
        Spin,
        Stop,
        Land,
        Bounce,
    }

    // set by the scene

    public Sprite upPic { get; set; } = null!;

    public Sprite downPic { get; set; } = null!;

    /// <summary>Stops by itself after so many frames.</summary>
    public int autoStopTick { get; set; } = 120;

    public float topSpeed { get; set; } = 80;

    /// <summary>The speed grows by this factor each frame.</summary>
    public float ace { get; set; } = 1.2f;

    /// <summary>What the bounce swings on each frame, in radians.</summary>
    public float amp { get; set; } = 1.5f;

    /// <summary>The share of its speed that the bounce keeps each frame.</summary>
    public float dec { get; set; } = 0.8f;

    public int Icon => upIndex;

    public bool IsSpinning => animateType == EStep.Spin;

    public void construct(FrameMachina machine, Atlas? atlas, string[] names, int iconHeight)
    {
        (mother, textureNames, singleTextureHeight) = (machine, names, iconHeight);
        foreach (var picture in (Sprite[])[upPic, downPic])
        {
            picture.Atlas = atlas;
            picture.SetSize(iconHeight, iconHeight);
        }
        if (Node.Get<Panel>() is { } window)
            window.BaseClip = Rect.Around(default, new(iconHeight, iconHeight));
        Show(0, 0);
        Place();
    }

    /// <summary>Shows an icon at once, while the cell rests.</summary>
    public void SetIcon(int icon) => Show(icon, downIndex);

    /// <summary>A cell that spins already only takes another icon to stop on.</summary>
    public void start(int icon) => (destination, counter, animateType) = (icon, 0, EStep.Spin);

    public void stop()
    {
        if (IsSpinning)
            animateType = EStep.Stop;
    }

    protected override void OnUpdate()
    {
        switch (animateType)
        {
            case EStep.Rest:
                return;
            case EStep.Spin:
                currentSpeed = MathF.Min(currentSpeed * ace, topSpeed);
                if (MoveDown())
                    Show(Maths.RandomInt(0, textureNames.Length), upIndex);
                if (++counter == autoStopTick)
                    stop();
                break;
            case EStep.Stop when MoveDown():
                Show(destination, upIndex);
                animateType = EStep.Land;
                break;
            case EStep.Land:
                currentHead -= currentSpeed;
                if (currentHead <= 0)
                    (stopDegree, animateType) = (0, EStep.Bounce);
                break;
            case EStep.Bounce:
                currentSpeed *= dec;
                currentHead = currentSpeed < 0.5f ? 0 : currentSpeed * MathF.Cos(stopDegree);
                stopDegree += amp;
                break;
        }
        Place();
        if (animateType != EStep.Bounce || currentSpeed >= 0.5f)
            return;
        animateType = EStep.Rest;
        mother.jobDone();
    }

    /// <summary>True when the next icon has come in.</summary>
    private bool MoveDown()
    {
        currentHead -= currentSpeed;
        if (currentHead > 0)
            return false;
        currentHead += singleTextureHeight;
        return true;
    }

    private void Show(int up, int down)
    {
        (upIndex, downIndex) = (up, down);
        (upPic.SpriteName, downPic.SpriteName) = (textureNames[upIndex], textureNames[downIndex]);
    }

    private void Place()
    {
        upPic.Node.LocalPosition = new Vector3(0, currentHead, 0);
        downPic.Node.LocalPosition = new Vector3(0, currentHead - singleTextureHeight, 0);
    }
}
