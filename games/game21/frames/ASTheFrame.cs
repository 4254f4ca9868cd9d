using Engine;
using Games.Kit;
using Public;

namespace Game21;

/// <summary>A frame of the board: a reel with one cell. Two pictures run down through it, the coming one above the last.</summary>
public sealed class ASTheFrame : Component
{
    private ERoll animateType;
    private int counter;
    private int autoStopTick;
    private float topSpeed;
    private float head;
    private int upIndex;
    private int downIndex;
    private RollStop_ReboundByAniCurve m_juxRollStop_ReboundEffect = null!;

    private enum ERoll
    {
        Rest,
        Roll,

        /// <summary>The icon that is in the frame runs out.</summary>
        Stop,

        /// <summary>The icon to stop on comes in.</summary>
        Land,
        Rebound,
    }

    // set by the scene

    public Sprite upPic { get; set; } = null!;

    public Sprite downPic { get; set; } = null!;

    public int singleTextureHeight { get; set; }

    /// <summary>The icon to land on.</summary>
    public int destination { get; set; }

    /// <summary>The result is there: only now the frame counts towards its stop.</summary>
    public bool getPacket { get; set; }

    /// <summary>The icon has hit the frame's edge, and swings.</summary>
    public Signal Landed { get; } = new();

    public bool IsAtRest => animateType == ERoll.Rest;

    /// <summary>It has not been told to stop.</summary>
    public bool IsRolling => animateType == ERoll.Roll;

    public bool IsShown
    {
        set => upPic.Node.Active = value;
    }

    public void Show(int icon)
    {
        (destination, upIndex, animateType, head) = (icon, icon, ERoll.Rest, 0);
        Place();
    }

    /// <param name="stopTick">Stops by itself so many frames after the result.</param>
    public void Begin(int stopTick, float speed) =>
        (autoStopTick, topSpeed, counter, animateType) = (stopTick, speed, 0, ERoll.Roll);

    public void Stop()
    {
        if (IsRolling)
            animateType = ERoll.Stop;
    }

    protected override void OnCreated() =>
        m_juxRollStop_ReboundEffect = new(RollStopSetting.Heavy, singleTextureHeight);

    protected override void OnUpdate()
    {
        switch (animateType)
        {
            case ERoll.Rest:
                return;
            case ERoll.Roll:
                if (MoveDown())
                    Wrap(Maths.RandomInt(0, GameData.FirstTotem));
                if (getPacket && ++counter >= autoStopTick)
                    Stop();
                break;
            case ERoll.Stop when MoveDown():
                Wrap(destination);
                animateType = ERoll.Land;
                break;
            case ERoll.Land when MoveDown():
                animateType = ERoll.Rebound;
                m_juxRollStop_ReboundEffect.resetEffect();
                Landed.Call();
                break;
            case ERoll.Rebound when m_juxRollStop_ReboundEffect.doEffect(ref head):
                (animateType, head) = (ERoll.Rest, 0);
                break;
        }
        Place();
    }

    /// <summary>True when the upper picture fills the frame.</summary>
    private bool MoveDown() => (head -= topSpeed) <= 0;

    private void Wrap(int next) => (head, downIndex, upIndex) = (head + singleTextureHeight, upIndex, next);

    private void Place()
    {
        var names = animateType is ERoll.Roll or ERoll.Stop ? (Func<int, string>)SymbolNames.Blurred : SymbolNames.Of;
        (upPic.SpriteName, downPic.SpriteName) = (names(upIndex), names(downIndex));
        upPic.Node.LocalPosition = new(0, head, 0);
        downPic.Node.LocalPosition = new(0, head - singleTextureHeight, 0);
    }
}
