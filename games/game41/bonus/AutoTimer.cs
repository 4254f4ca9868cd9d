/*
 * Counts down the time for a choice and shows it as a shrinking stick, a number and a tick each
 * second. SetMaxTime fills the clock and shows it, but SetStart is what sets it running. OnUpdate
 * then counts until the time is up or SetStop is called. IsStop turns true in both cases, and only
 * the label tells them apart.
 */
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>The time to choose: a stick of incense burns down beside its seconds.</summary>
public sealed class AutoTimer : Component
{
    private const int m_iBlingTime = 5;
    private const int StickHeight = 270;
    private const float BlinkSeconds = 0.3f;

    private SoundHolder sounds = null!;
    private AbstractSpriteNumber number = null!;
    private Sprite stick = null!;
    private Node ember = null!;
    private Node m_TimeText = null!;
    private Node m_TimeGo = null!;
    /// <summary>
    /// The full time, by which Burn divides; SetMaxTime therefore needs more than 0 seconds.
    /// </summary>
    private float most = 1;
    private float m_fTime;
    private int m_iNum;

    /// <summary>Nobody chooses now, or the time is up.</summary>
    public bool IsStop { get; private set; } = true;

    public static AutoTimer Create(SlotScene kit, Node parent, SoundHolder sounds) =>
        parent
            .AddNode("Timer", 600, -150)
            .Add<AutoTimer>(timer =>
            {
                var node = timer.Node;
                timer.sounds = sounds;
                timer.stick = node.AddSprite("incense", 0, 10, 16, StickHeight, kit.Bundle);
                // Keeps the foot in place, so a smaller height shortens the stick from the top.
                timer.stick.Pivot = Pivot.Bottom;
                node.AddSprite("burner", 0, 0, atlas: kit.Bundle);
                timer.ember = node.AddNode("Ember");
                timer.ember.AddLight("glow", 0, 0, 60, "#ff7a30").Breathing(0.5f, 0.5f);
                timer.ember.AddSprite("dot", 0, 0, 12, 12).Color = Color.FromHex("#ffe0a0");
                timer.ember.Add<Particles>(smoke =>
                {
                    (smoke.Atlas, smoke.SpriteNames) = (Atlas.Find("ui"), ["glow"]);
                    (smoke.Rate, smoke.Life, smoke.Speed, smoke.Direction) = (9, (1.2f, 2), (26, 44), (80, 100));
                    (smoke.Size, smoke.Tints) = ((0.1f, 0.24f), [Color.FromHex("#e0f0ff50")]);
                    smoke.AlphaOverLife = new((0, 0), (0.2f, 1), (1, 0));
                });
                timer.number = kit.AddNumber(node, 0, StickHeight + 112, 50);
                timer.m_TimeText = node.AddLabel("時間", 0, StickHeight + 152, 20, TextStyle.Outlined).Node;
                timer.m_TimeGo = node.AddLabel("時間到", 0, StickHeight + 112, 22, TextStyle.Gold).Node;
                timer.SetStop(isTimeUp: false);
            });

    public void SetMaxTime(int seconds)
    {
        (most, m_fTime, m_iNum) = (seconds, seconds, seconds);
        (m_TimeText.Active, m_TimeGo.Active, number.Node.Active) = (true, false, true);
        number.SetNumber(seconds);
        number.Alpha = 1;
        Burn();
    }

    /// <summary>
    /// With m_iNum at 0, the first update with a second or more left sets the number and ticks. The
    /// remaining time is kept, so a new choice needs SetMaxTime first.
    /// </summary>
    public void SetStart() => (IsStop, m_iNum) = (false, 0);

    public void SetStop(bool isTimeUp) =>
        (IsStop, m_TimeGo.Active, m_TimeText.Active, number.Node.Active) = (true, isTimeUp, !isTimeUp, false);

    protected override void OnUpdate()
    {
        if (IsStop)
            return;
        // The clamp makes the time land on exactly 0, which the comparison below relies on.
        m_fTime = Math.Max(0, m_fTime - Time.Delta);
        Burn();
        if (m_fTime == 0)
        {
            SetStop(isTimeUp: true);
            return;
        }
        // Ticks when the whole second changes: from 6.01 to 5.99 the number turns to 5 and the
        // sound to last_second.
        if (m_iNum != (int)m_fTime)
        {
            m_iNum = (int)m_fTime;
            sounds.PlaySound(m_iNum > m_iBlingTime ? "second" : "last_second");
            number.SetNumber(m_iNum);
        }
        // Starts as the number reaches 5. Every 0.3 seconds the number drops to about 0.2 and
        // brightens to 1 again; at 0.45 seconds left it is 0.6.
        if (m_fTime <= m_iBlingTime + 1)
            number.Alpha = 1 - m_fTime / BlinkSeconds % 1 * 0.8f;
    }

    private void Burn()
    {
        // Runs from 270 at full time through 145 at half to a stub of 20 at the end.
        stick.Height = 20 + (int)((StickHeight - 20) * m_fTime / most);
        // The stick's foot is at 10, so this is its tip.
        ember.LocalPosition = new(0, 10 + stick.Height, 0);
    }
}
