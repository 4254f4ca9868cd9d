using Engine;
using Games.CoinBonus;

namespace Game241;

/// <summary>The great toys blink like the lamps of a machine while they win, and capsules burst open.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    private const int FreeGameIconDepth = 6;

    private int[] m_iNeedEnableTarget = [];

    /// <summary>The cells that celebrate.</summary>
    private bool[] m_barrIconAniStatus = [];
    private int m_iEnabelTick;

    // set by the scene

    /// <summary>Frames between on and off.</summary>
    public int m_iTickEnabelSprite { get; set; } = 15;

    protected override int NormalIconDepth => 4;

    protected override bool DrawsOpenedCoin => false;

    public override void setAnimation(RoundData round)
    {
        m_iNeedEnableTarget = round.g_iarrNeedEnableIconIndex;
        base.setAnimation(round);
    }

    public override void playAnimation(bool[] cells)
    {
        base.playAnimation(cells);
        m_barrIconAniStatus = cells;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_bIsPlaying || ++m_iEnabelTick < m_iTickEnabelSprite)
            return;
        m_iEnabelTick = 0;
        ChangeSpriteEnable();
    }

    protected override int DepthOf(int icon) => icon == GameData.JACKPOT_INDEX ? FreeGameIconDepth : base.DepthOf(icon);

    protected override void AddCoinEffect(Node effect) => effect.AddSprite("coin_open", atlas: Art);

    private void ChangeSpriteEnable()
    {
        foreach (var cell in m_iNeedEnableTarget)
            if (m_barrIconAniStatus[cell])
                Layer.Symbols[cell].Shown ^= true;
    }
}
