using Engine;
using Utility;

namespace Lobby;

/// <summary>Counts an amount of money up in front of the bar's own label.</summary>
public sealed class BasicInfoMoneyAni : Component
{
    private float m_fSec;
    private float m_fSecTarget;
    private long m_lMoney;
    private long m_lMoneyGap;
    private bool m_bDoAni;
    private bool m_bStartRepeatSound;
    private SoundSource? m_asBasicSound;
    private OnAniFinish? m_OnAniFinish;

    public delegate void OnAniFinish();

    /// <summary>Shown only while the money runs.</summary>
    public Node m_goSelf { get; set; } = null!;

    public Label m_lbMoney { get; set; } = null!;

    public Sprite? coinLight { get; set; }

    public Node? coinIcon { get; set; }

    public Sound? m_acBasicSound { get; set; }

    /// <summary>Goes on after the first sound for as long as the money runs.</summary>
    public Sound? m_acRepeatSound { get; set; }

    public float m_fBasicSec { get; set; } = 2;

    /// <summary>A new target on the way makes it longer by so many seconds.</summary>
    public float m_fAddSec { get; set; } = 1;

    public void setCallBack(OnAniFinish onFinish) => m_OnAniFinish = onFinish;

    public void StartAnimation(long start, long target, bool playSound)
    {
        if (target < start)
        {
            Log.Error($"BasicInfoMoneyAni 不得目標小於起始值\n_lMoneyStart : {start}  _lMoneyTarget : {target}");
            StopAnimation();
            return;
        }
        if (m_bDoAni)
            m_fSecTarget += m_fAddSec;
        else
        {
            (m_bDoAni, m_lMoney, m_fSecTarget) = (true, start, m_fBasicSec);
            changeMoneyDisplay(start);
            if (playSound && m_acBasicSound != null)
                PlaySounds();
        }
        m_lMoneyGap = target - m_lMoney;
        m_goSelf.Active = true;
    }

    /// <summary>The money that was there before has changed by so much; what runs up on top of it stays.</summary>
    public void MoveStart(long change) => m_lMoney += m_bDoAni ? change : 0;

    /// <summary>Always tells that the animation is over.</summary>
    public void StopAnimation()
    {
        if (m_bDoAni)
        {
            StopSound(m_acBasicSound);
            StopSound(m_acRepeatSound);
            (m_bDoAni, m_bStartRepeatSound, m_fSec, m_lMoney) = (false, false, 0, 0);
            changeMoneyDisplay(0);
            m_goSelf.Active = false;
        }
        m_OnAniFinish?.Invoke();
    }

    public void changeMoneyDisplay(long value) => m_lbMoney.Text = ZibUtility.GetNumberWithComma(value);

    /// <summary>The bar of a tournament has the coins on the other side.</summary>
    public void SetIsFlip(bool flip)
    {
        if (coinLight == null || coinLight.Flip == Flip.Horizontal == flip)
            return;
        coinLight.Flip = flip ? Flip.Horizontal : Flip.None;
        FlipPosition(coinLight.Node);
        FlipPosition(coinIcon);
        FlipPosition(m_lbMoney.Node);
    }

    internal static void FlipPosition(Node? node)
    {
        if (node != null)
            node.LocalPosition = node.LocalPosition with { X = -node.LocalPosition.X };
    }

    protected override void OnCreated() => m_goSelf.Active = false;

    protected override void OnDisabled() => m_asBasicSound = null;

    protected override void OnUpdate()
    {
        if (!m_bDoAni)
            return;
        if (m_fSec >= m_fSecTarget || XMain.instance?.loadingMgr.IsLoading == true)
        {
            StopAnimation();
            return;
        }
        changeMoneyDisplay(m_lMoney + (long)(m_fSec * m_lMoneyGap / m_fSecTarget));
        AudioPlayer._instance?.ClimbSound(m_acRepeatSound, m_fSec / m_fSecTarget);
        m_fSec += Time.Delta;
        if (!m_bStartRepeatSound || m_asBasicSound is not { IsPlaying: false })
            return;
        m_bStartRepeatSound = false;
        AudioPlayer._instance?.PlaySound(m_acRepeatSound, _bLoop: true);
    }

    private void PlaySounds()
    {
        AudioPlayer._instance?.PlaySound(m_acBasicSound);
        m_asBasicSound = AudioPlayer._instance?.GetTargetSound(m_acBasicSound);
        m_bStartRepeatSound = m_acRepeatSound != null;
    }

    private static void StopSound(Sound? sound)
    {
        if (sound != null)
            AudioPlayer._instance?.StopSound(sound);
    }
}
