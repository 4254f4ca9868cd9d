using System.Globalization;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// A reel of the three-reel machines: its sprites stay, and their icons move from one to the next. It stops with one
/// icon on the line, or with two icons half a cell beside it.
/// </summary>
public sealed class SlotBarUnit : Component
{
    private const float FirstStopDegree = 0.15f;

    private AniEndCallBack? CallBack;
    private ChangeTypeCallBack? ChangeTypeCall;
    private BarType State;
    private bool IsOpenStaggered;
    private int UnitIndex = -1;

    /// <summary>The icon on each sprite, from the top.</summary>
    private int[] IconSpriteIndexs = [];

    /// <summary>What the stop brings in at the top, in this order.</summary>
    private int[] EndIconIndexs = [];

    private int EndIndex;
    private int IconKindMin;
    private int IconKindMax;
    private Vector3[] BasePositions = [];
    private float CurrentSpeed;
    private float CurrentHead;
    private float HalfHeight;
    private float SpriteHeight;
    private float Space;
    private float StopDegree = FirstStopDegree;
    private bool isNeedToAutoStop;

    public delegate void AniEndCallBack(int unit);

    public delegate void ChangeTypeCallBack(int unit, BarType state);

    public enum BarType
    {
        IDLE,
        SPEEDUP,
        RUN,
        SLOWDOWN,
        SHOCK,
        STOP,
    }

    // set by the scene

    /// <summary>From the top; all as high as the first.</summary>
    public Sprite[] Icons { get; set; } = [];

    public SlotBarPropertyFormat PropertyFormat { get; set; } = new();

    /// <summary>A sprite is named by this, the icon's number and, while it runs in turbo play, the symbol.</summary>
    public string SpriteTitle { get; set; } = "icon";

    /// <summary>How the icon's number is written in that name.</summary>
    public string IconFormat { get; set; } = "0";

    public string TurboSymbol { get; set; } = "x";

    public bool IsTurbo { get; set; }

    /// <summary>A random icon may equal its neighbour.</summary>
    public bool CanRepeatIcon { get; set; }

    /// <summary>Draws the icons that run by; without it all kinds come equally often.</summary>
    public Func<int>? RandomIcon { get; set; }

    public bool IsIdle => State == BarType.IDLE;

    public bool IsRunning => State == BarType.RUN;

    /// <summary>The gap between two icons.</summary>
    public float SpriteSpace
    {
        get => Space;
        set
        {
            HalfHeight += value / 2;
            SpriteHeight += value;
            Space = value;
            Place();
            BasePositions = TakePositions();
        }
    }

    /// <summary>With an odd number of sprites as many as stand beside the line, counted with the middle one.</summary>
    private int CenterLength => Icons.Length % 2 == 1 ? (Icons.Length + 1) / 2 : Icons.Length - 1;

    public void setAtlas(Atlas? atlas)
    {
        foreach (var icon in Icons)
            icon.Atlas = atlas;
    }

    public void setIconKindCount(int first, int count) => (IconKindMin, IconKindMax) = (first, first + count);

    /// <summary>Without an index the end of a spin is not told.</summary>
    public void setUnitIndex(int index) => UnitIndex = index;

    public void setAniEndCallBack(AniEndCallBack? ended) => CallBack = ended;

    public void setChangeBarTypeCallBack(ChangeTypeCallBack? changed) => ChangeTypeCall = changed;

    public void setBarProperty(SlotBarPropertyFormat? property) => PropertyFormat = property ?? PropertyFormat;

    /// <summary>Shows an icon on the line, between two others.</summary>
    public void setInitIconsSpriteIndex(int center) =>
        setInitIconsSpriteIndex([getIconIndexByRange(center), center, getIconIndexByRange(center)]);

    /// <summary>Shows these icons from the top; with fewer icons than sprites they stand half a cell beside the line.</summary>
    public void setInitIconsSpriteIndex(int[] icons)
    {
        var isWhole = icons.Length == Icons.Length;
        var last = icons.Length > 0 ? icons[^1] : -1;
        for (var i = 0; i < IconSpriteIndexs.Length; i++)
            IconSpriteIndexs[i] = i < icons.Length ? icons[i] : getIconIndexByRange(last);
        CurrentHead = isWhole ? 0 : -HalfHeight;
        for (var i = 0; i < Icons.Length; i++)
            Icons[i].Node.LocalPosition = BasePositions[i] + new Vector3(0, CurrentHead, 0);
        ShowIcons("");
    }

    /// <summary>Call it before the reel slows down.</summary>
    public void setEndIconsSpriteIndex(int[] icons)
    {
        IsOpenStaggered = icons.Length == CenterLength;
        var free = Icons.Length - icons.Length;
        if (IsOpenStaggered)
            EndIconIndexs = [.. RandomChain(icons[^1], free), .. icons.Reverse()];
        else if (free == 0)
            EndIconIndexs = [.. icons];
        else
            EndIconIndexs =
            [
                .. RandomChain(icons[0], free / 2).Reverse(),
                icons[0],
                .. RandomChain(icons[0], free / 2),
            ];
    }

    public void setCenterSpriteActive(bool active) => Icons[1].Node.Active = active;

    public void run()
    {
        if (State == BarType.IDLE)
            (CurrentSpeed, State) = (1, BarType.SPEEDUP);
    }

    /// <summary>A reel that isn't at full speed stops when it has reached it, even if that is in the next spin.</summary>
    public void stop()
    {
        if (State == BarType.RUN)
            State = BarType.SLOWDOWN;
        else
            isNeedToAutoStop = true;
    }

    public void runAutoStopProcess()
    {
        if (!isNeedToAutoStop || State != BarType.RUN)
            return;
        isNeedToAutoStop = false;
        State = BarType.SLOWDOWN;
    }

    public void useChangeBarTypeCall() => ChangeTypeCall?.Invoke(UnitIndex, State);

    public void reset() => (State, CurrentSpeed, StopDegree, EndIndex) = (BarType.IDLE, 0, FirstStopDegree, 0);

    /// <summary>A random icon that differs from the last one, if it must.</summary>
    public int getIconIndexByRange(int last)
    {
        if (RandomIcon != null)
            return RandomIcon();
        var isBarred = !CanRepeatIcon && last >= IconKindMin && last < IconKindMax && IconKindMax - IconKindMin > 1;
        if (!isBarred)
            return Maths.RandomInt(IconKindMin, IconKindMax);
        var icon = Maths.RandomInt(IconKindMin, IconKindMax - 1);
        return icon < last ? icon : icon + 1;
    }

    protected override void OnCreated()
    {
        IconSpriteIndexs = new int[Icons.Length];
        SpriteHeight = Icons[0].Height;
        HalfHeight = SpriteHeight / 2;
        BasePositions = TakePositions();
    }

    protected override void OnUpdate()
    {
        switch (State)
        {
            case BarType.SPEEDUP:
                SpeedUp();
                MoveDown();
                break;
            case BarType.RUN:
                CurrentSpeed = PropertyFormat.MaxSpeed;
                MoveDown();
                break;
            case BarType.SLOWDOWN:
                MoveDown();
                if (EndIndex == EndIconIndexs.Length)
                    Enter(BarType.SHOCK);
                break;
            case BarType.SHOCK:
                Bounce();
                break;
            case BarType.STOP:
                reset();
                if (UnitIndex != -1)
                    CallBack?.Invoke(UnitIndex);
                break;
        }
    }

    private Vector3[] TakePositions() => [.. Icons.Select(icon => icon.Node.LocalPosition)];

    private IEnumerable<int> RandomChain(int last, int length)
    {
        for (var i = 0; i < length; i++)
            yield return last = getIconIndexByRange(last);
    }

    private void Enter(BarType state)
    {
        State = state;
        useChangeBarTypeCall();
    }

    private void SpeedUp()
    {
        CurrentSpeed *= PropertyFormat.SpeedUp;
        if (CurrentSpeed <= PropertyFormat.MaxSpeed)
            return;
        CurrentSpeed = PropertyFormat.MaxSpeed;
        var isStopping = isNeedToAutoStop;
        isNeedToAutoStop = false;
        Enter(isStopping ? BarType.SLOWDOWN : BarType.RUN);
    }

    private void MoveDown()
    {
        CurrentHead -= CurrentSpeed;
        if (CurrentHead <= -HalfHeight)
            Shift();
        Place();
    }

    /// <summary>Every icon moves to the next sprite, and one comes in at the top.</summary>
    private void Shift()
    {
        var next = State == BarType.SLOWDOWN ? EndIconIndexs[EndIndex++] : getIconIndexByRange(IconSpriteIndexs[0]);
        Array.Copy(IconSpriteIndexs, 0, IconSpriteIndexs, 1, IconSpriteIndexs.Length - 1);
        IconSpriteIndexs[0] = next;
        ShowIcons(State == BarType.RUN && IsTurbo ? TurboSymbol : "");
        CurrentHead += SpriteHeight;
    }

    private void Bounce()
    {
        CurrentSpeed *= PropertyFormat.ShockStopSpeed;
        CurrentHead = -CurrentSpeed * MathF.Cos(StopDegree) - (IsOpenStaggered ? HalfHeight : 0);
        StopDegree += PropertyFormat.ShcokPower;
        Place();
        if (CurrentSpeed >= 1)
            return;
        CurrentSpeed = 0;
        Enter(BarType.STOP);
    }

    private void Place()
    {
        for (var i = 0; i < Icons.Length; i++)
            Icons[i].Node.LocalPosition = new(0, CurrentHead + SpriteHeight * (1 - i), 0);
    }

    private void ShowIcons(string suffix)
    {
        for (var i = 0; i < Icons.Length; i++)
            Icons[i].SpriteName =
                SpriteTitle + IconSpriteIndexs[i].ToString(IconFormat, CultureInfo.InvariantCulture) + suffix;
    }
}
