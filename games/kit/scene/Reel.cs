using Engine;

namespace Games.Kit;

/// <summary>
/// One column of symbols. It lifts, falls ever faster, takes its targets in from above when it is told to stop, and
/// settles with a bounce. Speeds are units a frame. A game may derive its own, to say which symbols lie on top.
/// </summary>
public class Reel : Component
{
    /// <summary>From this speed on the eye sees streaks.</summary>
    private const float BlurSpeed = 30;

    private readonly List<Slot> m_listSlots = [];
    private Action? m_onReelStopped;
    private Action? onNeedPlayStopSound;
    private EReelState m_eState;
    private Target[] m_iArrTarget = [];
    private float m_fTopMostSlotCoordinate;
    private float m_fCurrentSpeed;

    /// <summary>How far the strip stands above its place.</summary>
    private float m_fCenterPosition;
    private float m_fHeight;
    private float m_fTime;

    /// <summary>The targets that are in already.</summary>
    private int m_iIconIndex;

    public enum EReelState
    {
        Stop,
        Start_Lift,
        Speed_Up,
        Top_Speed,
        Slow_Down,
        Rebound,
    }

    // set by the scene

    /// <summary>One cell: a sprite, with a label below it where symbols are worth something.</summary>
    public Template SlotTemplate { get; set; } = null!;

    /// <summary>The icons that run by.</summary>
    public int[] Fillers { get; set; } = [];

    public ReelSetting m_reelSetting { get; set; } = new();

    /// <summary>At rest the two hidden cells stand so much further out, and nothing of a large symbol peeps in.</summary>
    public float m_fOtherSlotWithShowSlotDistance { get; set; }

    public bool IsStop => m_eState == EReelState.Stop;

    /// <summary>It stands still while the others run, and counts as stopped.</summary>
    public bool IsLocked { get; set; }

    public bool IsReBound => m_eState == EReelState.Rebound;

    protected int VisibleSlots => m_iArrTarget.Length;

    /// <summary>The hidden cells move out again as soon as the reel has landed.</summary>
    protected virtual bool SpreadsInRebound => true;

    /// <summary>The strip runs down as soon as it is lifted, and does not stand still for a frame.</summary>
    protected virtual bool RunsFromLift => false;

    /// <summary>The strip jumps into place as its last target comes in, and does not run that cell down first.</summary>
    protected virtual bool LandsWithLastTarget => false;

    /// <param name="distance">From one cell to the next.</param>
    /// <param name="stopped">The reel is at rest.</param>
    /// <param name="landed">The symbols are in their places, and begin to bounce.</param>
    public void InitSlots(int visibleSlots, float distance, Action stopped, Action landed)
    {
        (m_onReelStopped, onNeedPlayStopSound) = (stopped, landed);
        m_iArrTarget = new Target[visibleSlots];
        m_fHeight = distance;
        m_fTopMostSlotCoordinate = distance * (visibleSlots + 1) * 0.5f;
        // one waits above the window and one leaves it below
        while (m_listSlots.Count < visibleSlots + 2)
            AddSlot();
        FixPosition(isSpread: true);
    }

    /// <summary>Takes another number of cells into the same window. While the reel runs, nobody sees the change.</summary>
    /// <param name="scale">Of their icons.</param>
    public void Reshape(int visibleSlots, float distance, float scale)
    {
        m_fCenterPosition *= distance / m_fHeight;
        (m_iArrTarget, m_fHeight) = (new Target[visibleSlots], distance);
        m_fTopMostSlotCoordinate = distance * (visibleSlots + 1) * 0.5f;
        for (; m_listSlots.Count > visibleSlots + 2; m_listSlots.RemoveAt(m_listSlots.Count - 1))
            m_listSlots[^1].Picture.Node.Destroy();
        while (m_listSlots.Count < visibleSlots + 2)
            AddSlot();
        foreach (var slot in m_listSlots)
            slot.Scale = scale;
        FixPosition(isSpread: IsStop);
    }

    /// <summary>Shows an icon at once. A spin without targets comes back to it.</summary>
    /// <param name="text">Stands on the icon.</param>
    public void SetIcons(int row, int icon, string text = "")
    {
        setTargets(row, icon, text);
        Show(m_listSlots[row + 1], icon, DepthAtRest(icon, row), text);
    }

    /// <summary>The icon in a row; while the reel runs, the one that passes there.</summary>
    public int GetIconType(int row) => m_listSlots[row + 1].Icon;

    public void setTargets(int row, int icon, string text = "") => m_iArrTarget[row] = new(icon, text);

    public virtual void StartSlots()
    {
        ShowNormalSlots();
        (m_eState, m_fCurrentSpeed, m_fCenterPosition, m_fTime) = (EReelState.Start_Lift, 1, 0, 0);
    }

    public void StopSlots() =>
        (m_eState, m_fTime, m_fCurrentSpeed) = (EReelState.Slow_Down, 0, StopSpeedFrom(m_fCurrentSpeed));

    /// <summary>Something else stands in its place.</summary>
    public void DisableSloat(int row) => m_listSlots[row + 1].SetAlpha(0);

    public void EnableSloat(int row) => m_listSlots[row + 1].SetAlpha(1);

    /// <summary>Shows the visible cells again, and the one that waits above.</summary>
    public void EnableAllSloat()
    {
        for (var i = 0; i <= VisibleSlots; i++)
            m_listSlots[i].SetAlpha(1);
    }

    /// <summary>The next symbol that runs by.</summary>
    protected virtual int DrawFiller() => Maths.RandomOf(Fillers);

    /// <summary>What stands on a symbol that runs by.</summary>
    protected virtual string TextOfFiller(int icon) => "";

    /// <summary>Higher ones cover their neighbours.</summary>
    protected virtual int DepthAtRest(int icon, int row) => 0;

    protected virtual int DepthOfTarget(int icon, int row) => 0;

    protected virtual int DepthOfFiller(int icon) => 0;

    protected virtual int DepthOfText(int iconDepth) => iconDepth + 1;

    /// <summary>The icon that lands in place of a target.</summary>
    protected virtual int IconOfTarget(int icon) => icon;

    /// <summary>The icon makes itself noticed as it lands.</summary>
    protected virtual bool Greets(int icon, int row) => DepthOfTarget(icon, row) > 0;

    /// <summary>The symbol of the atlas that shows an icon with this text.</summary>
    protected virtual int LookOf(int icon, string text) => icon;

    protected virtual Color TintOf(int icon) => Color.White;

    /// <summary>A cell has taken an icon: the place to show what else belongs to it.</summary>
    protected virtual void Dress(Sprite cell, int icon, string text) { }

    /// <summary>The targets are in their places, and begin to bounce.</summary>
    protected virtual void OnLanded() { }

    /// <summary>Gives icons to the two cells that wait outside the window.</summary>
    protected void ShowOutside(int above, int below)
    {
        Show(m_listSlots[0], above, DepthOfFiller(above), TextOfFiller(above));
        Show(m_listSlots[^1], below, DepthOfFiller(below), TextOfFiller(below));
    }

    /// <param name="seconds">Since the start.</param>
    protected virtual float NextSpeed(float speed, float seconds) => speed + m_reelSetting.m_fAcceleration;

    /// <summary>At which the targets come in.</summary>
    /// <param name="speed">The reel has reached it when it is told to stop.</param>
    protected virtual float StopSpeedFrom(float speed) => m_reelSetting.m_fMaximumSpeed;

    /// <summary>The cell of a row, for a game that moves or changes it while the reel rests; -1 is the one above the window.</summary>
    protected Sprite CellAt(int row) => m_listSlots[row + 1].Picture;

    protected override void OnUpdate()
    {
        switch (m_eState)
        {
            case EReelState.Stop:
                return;
            case EReelState.Start_Lift:
                doStartLift();
                break;
            case EReelState.Speed_Up or EReelState.Top_Speed:
                Accelerate();
                MoveDown(m_fCurrentSpeed);
                break;
            case EReelState.Slow_Down:
                DoSlowDown();
                break;
            case EReelState.Rebound:
                DoRebound();
                break;
        }
        FixPosition(isSpread: SpreadsInRebound && (IsReBound || IsStop));
    }

    private void doStartLift()
    {
        if (m_fCenterPosition >= m_reelSetting.m_fStartLift)
        {
            m_eState = EReelState.Speed_Up;
            return;
        }
        Accelerate();
        m_fCenterPosition += m_fCurrentSpeed;
        if (RunsFromLift && m_fCenterPosition >= m_reelSetting.m_fStartLift)
            m_eState = EReelState.Speed_Up;
    }

    private void Accelerate()
    {
        m_fTime += Time.Delta;
        m_fCurrentSpeed = NextSpeed(m_fCurrentSpeed, m_fTime);
        if (m_fCurrentSpeed > m_reelSetting.m_fMaximumSpeed)
            (m_fCurrentSpeed, m_eState) = (m_reelSetting.m_fMaximumSpeed, EReelState.Top_Speed);
    }

    private void MoveDown(float distance)
    {
        if (!HasCrossed(distance))
            return;
        SetFiller(RecycleSlot(), isBlurred: m_fCurrentSpeed >= BlurSpeed);
    }

    private void AddSlot()
    {
        m_listSlots.Add(new(SlotTemplate.Create<Sprite>(Node)));
        SetFiller(m_listSlots[^1], isBlurred: !IsStop && m_fCurrentSpeed >= BlurSpeed);
    }

    private void SetFiller(Slot slot, bool isBlurred)
    {
        var icon = DrawFiller();
        Show(slot, icon, DepthOfFiller(icon), TextOfFiller(icon), isBlurred);
    }

    private void Show(Slot slot, int icon, int depth, string text, bool isBlurred = false)
    {
        var look = LookOf(icon, text);
        slot.SetIcon(icon, isBlurred ? SymbolNames.Blurred(look) : SymbolNames.Of(look), depth, TintOf(icon));
        slot.SetText(text, DepthOfText(depth));
        Dress(slot.Picture, icon, text);
    }

    private void DoSlowDown()
    {
        if (!HasCrossed(m_fCurrentSpeed))
            return;
        if (m_iIconIndex < VisibleSlots)
        {
            m_fCurrentSpeed -= m_reelSetting.m_fDeceleration;
            RecycleSlot();
            // the bottom row comes first
            var row = VisibleSlots - 1 - m_iIconIndex++;
            var icon = IconOfTarget(m_iArrTarget[row].Icon);
            Show(m_listSlots[1], icon, DepthOfTarget(icon, row), m_iArrTarget[row].Text);
            if (row > 0 || !LandsWithLastTarget)
                return;
        }
        (m_fCenterPosition, m_iIconIndex, m_eState) = (0, 0, EReelState.Rebound);
        OnLanded();
        ShowReboundSlots();
        for (var row = 0; row < VisibleSlots; row++)
            if (Greets(GetIconType(row), row))
                m_listSlots[row + 1].Greet();
        onNeedPlayStopSound?.Invoke();
    }

    private void DoRebound()
    {
        m_fTime += Time.Delta;
        m_fCenterPosition =
            m_fHeight * m_reelSetting.m_elasticCurve.At(m_fTime / m_reelSetting.m_fElasticEffectDuration);
        if (m_fTime <= m_reelSetting.m_fElasticEffectDuration)
            return;
        (m_fCenterPosition, m_eState) = (0, EReelState.Stop);
        m_onReelStopped?.Invoke();
    }

    /// <summary>Moves the strip down; true when a cell has left the window. There is at most one a frame.</summary>
    private bool HasCrossed(float distance)
    {
        m_fCenterPosition -= distance;
        if (m_fCenterPosition > 0)
            return false;
        m_fCenterPosition += m_fHeight;
        if (m_fCenterPosition < 0)
            m_fCenterPosition = m_fHeight;
        return true;
    }

    private Slot RecycleSlot()
    {
        var slot = m_listSlots[^1];
        m_listSlots.RemoveAt(m_listSlots.Count - 1);
        m_listSlots.Insert(0, slot);
        return slot;
    }

    private void FixPosition(bool isSpread)
    {
        var gap = isSpread ? m_fOtherSlotWithShowSlotDistance : 0;
        for (var i = 0; i < m_listSlots.Count; i++)
        {
            var outwards =
                i == 0 ? gap
                : i > VisibleSlots ? -gap
                : 0;
            m_listSlots[i].SetPosition(m_fTopMostSlotCoordinate + m_fCenterPosition - m_fHeight * i + outwards);
        }
    }

    private void ShowNormalSlots()
    {
        foreach (var slot in m_listSlots)
            slot.SetAlpha(1);
    }

    private void ShowReboundSlots()
    {
        ShowNormalSlots();
        m_listSlots[^1].SetAlpha(0);
    }

    /// <summary>How a reel moves.</summary>
    public sealed class ReelSetting
    {
        /// <summary>The way up before it falls.</summary>
        public float m_fStartLift { get; set; } = 100;

        /// <summary>
        /// Less than a cell's height, or symbols would be skipped. At 60 frames a second the eye loses the fall, and sees
        /// flicker, where a cell moves by nearly its whole height each frame; half of it is right.
        /// </summary>
        public float m_fMaximumSpeed { get; set; } = 52;

        public float m_fAcceleration { get; set; } = 3;

        /// <summary>Taken off the speed with each target that comes in.</summary>
        public float m_fDeceleration { get; set; }

        /// <summary>Cell heights over the share of the bounce: the reel falls through, comes back, and trembles out.</summary>
        public Curve m_elasticCurve { get; set; } =
            new(
                (0, 0),
                (0.22f, -0.2f, Ease.OutQuad),
                (0.58f, 0.06f, Ease.InOutSine),
                (0.8f, -0.015f, Ease.InOutSine),
                (1, 0, Ease.InOutSine)
            );

        /// <summary>Seconds.</summary>
        public float m_fElasticEffectDuration { get; set; } = 0.35f;
    }

    private readonly record struct Target(int Icon, string Text);

    private sealed class Slot(Sprite sprite)
    {
        private readonly Label? text = sprite.Node.GetBelow<Label>().FirstOrDefault();

        private Color tint = Color.White;
        private float alpha = 1;

        public int Icon { get; private set; }

        public Sprite Picture => sprite;

        public void SetIcon(int icon, string spriteName, int depth, Color color)
        {
            (Icon, tint, sprite.SpriteName, sprite.Depth) = (icon, color, spriteName, depth);
            SetAlpha(alpha);
        }

        public void SetText(string worth, int depth)
        {
            if (text != null)
                (text.Text, text.Depth) = (worth, depth);
        }

        public void SetAlpha(float shown)
        {
            alpha = shown;
            sprite.Color = tint.WithAlpha(tint.A * alpha);
        }

        public float Scale
        {
            get;
            set => sprite.Node.LocalScale = new(field = value, value, 1);
        } = 1;

        /// <summary>A symbol that lies on top makes itself noticed as it lands.</summary>
        public void Greet() =>
            Tween
                .Value(1.28f, 1, 0.35f, size => sprite.Node.LocalScale = new(size * Scale, size * Scale, 1))
                .Ease(Ease.OutBounce)
                .Bind(sprite);

        public void SetPosition(float y) => sprite.Node.LocalPosition = new(0, y, 0);
    }
}
