using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>The end of a coin bonus: the coins are framed, and then opened one by one.</summary>
public abstract partial class IconAnimation
{
    // set by the scene

    /// <summary>Frames from one coin to the next.</summary>
    public int m_iTickOpenCoin { get; set; } = 30;

    /// <summary>The symbol that shows a coin with this text.</summary>
    public Func<string, int> LookOfCoin { get; set; } = _ => GameData.Coin;

    /// <summary>One for each cell.</summary>
    protected OpenedCoin[] Coins { get; private set; } = [];

    /// <summary>Otherwise the effect stands in its place.</summary>
    protected virtual bool DrawsOpenedCoin => true;

    /// <summary>The frames to the next coin are counted only while this holds.</summary>
    protected virtual bool CanOpenNextCoin => true;

    /// <summary>The player sees once more what he has collected.</summary>
    public void ShowBonusFrame(int[] coins)
    {
        foreach (var cell in coins)
            ShowFrame(cell, CoinFrame);
    }

    /// <summary>Opens the coins in their order, and ends one pause after the last.</summary>
    /// <param name="opened">The coin in this cell counts now.</param>
    public virtual IEnumerator PlayBonusAnimation(int[] coins, Action<int> opened)
    {
        foreach (var cell in coins)
        {
            yield return Pause();
            OpenCoin(cell, opened);
        }
        yield return Pause();
    }

    /// <summary>The panel has counted up what a coin was worth.</summary>
    public virtual void OnAddScoreEnd() { }

    /// <summary>Builds what is seen of a coin that has been opened, between its picture and its worth.</summary>
    protected abstract void AddCoinEffect(Node effect);

    protected virtual void OpenCoin(int cell, Action<int> opened)
    {
        opened(cell);
        Coins[cell].Node.Active = true;
    }

    private IEnumerator Pause()
    {
        for (var tick = 0; tick < m_iTickOpenCoin; tick += CanOpenNextCoin ? 1 : 0)
            yield return null;
    }

    private OpenedCoin AddCoin(Vector3 place)
    {
        var coin = OpenedCoin.Create(Node, Layer.Art, Layer.SymbolSize);
        (coin.Node.LocalPosition, coin.Picture.Enabled) = (place, DrawsOpenedCoin);
        AddCoinEffect(coin.Effect);
        SetDepth(coin.Effect, NormalIconDepth);
        coin.Number.Depth = NormalIconDepth + 1;
        return coin;
    }

    private void SetCoins(RoundData round)
    {
        foreach (var (cell, text) in round.g_dicCoinViewValue)
            (Coins[cell].Number.Text, Coins[cell].Picture.SpriteName) = (text, SymbolNames.Of(LookOfCoin(text)));
    }
}
