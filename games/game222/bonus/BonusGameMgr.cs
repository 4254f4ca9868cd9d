using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;
using Utility;

namespace Game222;

/// <summary>
/// The table of the coin flip. For each reward the player calls heads or tails; the coins that the server has given to
/// that reward land on the other face and fly into its bank. The call changes nothing.
/// </summary>
public sealed class BonusGameMgr
{
    private const float CoinDist = 70;
    private const int MaxSetPosTime = 100;

    /// <summary>In the coins' own units, in which they are as wide as they lie apart.</summary>
    private const float UnitsScale = 1.5f;

    /// <summary>How far from the table's middle coins lie.</summary>
    private static readonly Vector2 Reach = new Vector2(260, 72) / UnitsScale;

    private readonly string art;
    private readonly Node root;
    private readonly Node coinParent;
    private readonly List<CoinFilp> coin = [];
    private readonly BgReward[] bgRewardMgr;
    private readonly Button[] buttons;
    private readonly Label startPrize;
    private readonly Node prompt;
    private readonly Node getBigWinEffect;
    private CoinFilp[] playCollect = [];
    private long totalBet;
    private long won;

    public BonusGameMgr(SlotScene kit)
    {
        art = kit.Bundle;
        // over the panel, whose swipe area would take the clicks, and under the notices
        root = SlotScene.AddLayer(kit.Root, "Bonus", Public.SlotPanelScene.Depth + 1);
        var table = root.AddSprite("table", 0, -82, atlas: art).Node;
        bgRewardMgr =
        [
            .. new BoardShape(GameData.BonusRewardCount, 1, 122, 0).Cells.Select(
                (place, reward) => new BgReward(kit, root, reward, place.X, 212)
            ),
        ];
        startPrize = SlotScene.AddRibbon(root, 0, 76, 600).Node.AddLabel("", 0, 1, 28, TextStyle.Title, 520);
        prompt = table.AddLabel("請選擇正面或反面", 0, -116, 26, TextStyle.Outlined).Node.Beating(1.06f);
        // they hop and fly in front of the ribbon
        coinParent = root.AddNode("Coins", 0, -74);
        coinParent.LocalScale = new(UnitsScale, UnitsScale, 1);
        buttons =
        [
            AddButton(kit, CoinType.Head, "coin_head", "正面", -500),
            AddButton(kit, CoinType.Tail, "coin_tail", "反面", 500),
        ];
        getBigWinEffect = AddBigWinEffect(kit);
        root.Add<Lobby.TakenCorner>();
        root.Active = false;
    }

    /// <summary>None while the buttons wait.</summary>
    public CoinType? Choice { get; private set; }

    private CoinFilp[] OnTable => [.. coin.Where(it => it.Node.Active)];

    public void InitBonusGame(int coinCount, int totalBet)
    {
        root.Active = true;
        (this.totalBet, won) = (totalBet, 0);
        ShowPrize();
        while (coin.Count < coinCount)
            coin.Add(CoinFilp.Create(coinParent, art));
        coin.ForEach(it => it.Node.Active = false);
        foreach (var next in coin.Take(coinCount))
            next.InitState(DrawPlace());
        Array.ForEach(bgRewardMgr, reward => reward.SetStandBy(isAtStake: false));
        SetButtons(areOn: false);
    }

    public void Hide() => root.Active = false;

    public void StartBonusGame(int rewardType)
    {
        bgRewardMgr[rewardType].SetStandBy(isAtStake: true);
        SetButtons(areOn: true);
    }

    public void Choose(CoinType face)
    {
        SetButtons(areOn: false);
        Choice = face;
        buttons[(int)face].Node.Parent!.Need<Sprite>().Alpha = 1;
    }

    /// <param name="collected">So many coins will land on the face that was not called.</param>
    public void SetCoinTartgetAndTurn(CoinType chosen, int collected)
    {
        playCollect = [.. OnTable.Take(collected)];
        var other = chosen == CoinType.Head ? CoinType.Tail : CoinType.Head;
        foreach (var next in OnTable)
            next.PlayTurn(playCollect.Contains(next) ? other : chosen);
    }

    public IEnumerator StopTurn()
    {
        coin.ForEach(it => it.StopTuen());
        return UntilCoinsRest();
    }

    public IEnumerator PlayCoinCollect(int rewardType)
    {
        foreach (var collected in playCollect)
            collected.PlayWin(bgRewardMgr[rewardType].Node.Position);
        // told while they celebrate: after the last ones a notice covers it
        won += (long)playCollect.Length * GameData.GetBonusRewardMagin(rewardType) * totalBet;
        ShowPrize();
        yield return UntilCoinsRest();
        bgRewardMgr[rewardType].SetCollectState(playCollect.Length);
    }

    public void ShowMaxWinEffect(bool isShown) => getBigWinEffect.Active = isShown;

    /// <summary>What the first coin is worth, and what the banks hold.</summary>
    private void ShowPrize() =>
        startPrize.Text =
            $"起始獎金 {ZibUtility.GetNumberWithComma(totalBet)}"
            + (won > 0 ? $"　已贏得 {ZibUtility.GetNumberWithComma(won)}" : "");

    private IEnumerator UntilCoinsRest() => Wait.While(() => coin.Exists(it => it.IsMoving));

    /// <summary>On a crowded table the last draw is kept, wherever it lies.</summary>
    private Vector3 DrawPlace()
    {
        for (var draw = 0; ; draw++)
        {
            var place = new Vector3(Maths.RandomFloat(-Reach.X, Reach.X), Maths.RandomFloat(-Reach.Y, Reach.Y), 0);
            if (
                draw > MaxSetPosTime
                || Array.TrueForAll(OnTable, it => Vector3.Distance(it.Node.LocalPosition, place) >= CoinDist)
            )
                return place;
        }
    }

    private void SetButtons(bool areOn)
    {
        (Choice, prompt.Active) = (null, areOn);
        foreach (var button in buttons)
        {
            button.Interactable = areOn;
            var place = button.Node.Parent!;
            (place.Need<Sprite>().Alpha, place.Children[0].Active) = (areOn ? 1 : 0.4f, areOn);
        }
    }

    private Button AddButton(SlotScene kit, CoinType face, string sprite, string caption, float x)
    {
        var place = root.AddNode(caption, x, -30).Add<Sprite>().Node;
        place.AddRays(0, 0, 380, "#ffd870");
        var picture = place.AddSprite(sprite, 0, 0, 190, 190, art).Node;
        picture.Name = $"Call{face}";
        kit.AddWord(picture, caption, 0, -86, 70, 170);
        var button = picture.Add<Button>(it => (it.HoverScale, it.DisabledColor) = (1.08f, Color.White));
        button.Click.Add(() => Choose(face));
        return button;
    }

    private Node AddBigWinEffect(SlotScene kit)
    {
        var effect = root.AddNode("MaxWin");
        effect.AddRays(0, 0, 1300, "#ffd060");
        effect.AddSparks(Color.FromHex("#ff70a8")).Rate = 160;
        var bank = effect.AddSprite("bank_gold", 0, 30, 330, 330, art).Node.Beating();
        bank.AddSprite("crown", 70, 120, 150, 150, art);
        kit.AddWord(bank, "888倍", 0, -130, 150, 520);
        effect.Active = false;
        return effect;
    }
}
