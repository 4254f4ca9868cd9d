using Engine;

namespace Lobby.PiggyBank;

/// <summary>The dearer pigs that come after the present one; after the dearest, that one again.</summary>
internal sealed class BackGroundItemMgr : Component
{
    private const float tweenDuring = 0.5f;

    /// <summary>How much more a pig holds at least, by its distance from the present one.</summary>
    private static readonly string[] presentValue = ["+120%", "+400%", "+1200%", "+4000%"];

    private readonly List<(Sprite Pig, Label Percent, Label Price)> backItem = [];
    private int nowShowCount;

    public static BackGroundItemMgr Build(Node place)
    {
        var shelf = place.Add<BackGroundItemMgr>();
        place.AddLabel("每次轉動都會存進金幣", 0, 192, 24, TextStyle.Outlined);
        place.AddLabel("敲開之後，換更大的撲滿！", 0, 158, 24, TextStyle.Gold);
        for (var i = 0; i < presentValue.Length; i++)
        {
            var card = place.AddCard(i % 2 * 190 - 95, 40 - i / 2 * 184, 180, 176).Node;
            card.AddSprite("cushion", 0, -30, 150, 32, PiggyBankMgr.Art);
            var pig = card.AddSprite(PiggyBankMgr.SpriteOf(0), 0, 10, 121, 110, PiggyBankMgr.Art);
            var percent = pig.Node.AddLabel("", 0, 52, 22, TextStyle.Gold);
            shelf.backItem.Add((pig, percent, pig.Node.AddLabel("", 0, -68, 24, TextStyle.Amount)));
        }
        return shelf;
    }

    public void ShowPig(IReadOnlyList<PigProductData> pigs, int present)
    {
        if (nowShowCount == 0)
        {
            Set();
            backItem.ForEach(item => item.Pig.Alpha = item.Price.Text == "" ? 0 : 1);
            return;
        }
        Fade(0);
        Later(
            tweenDuring,
            () =>
            {
                Set();
                Fade(nowShowCount);
            }
        );

        void Set()
        {
            var first = Math.Min(present + 1, pigs.Count - 1);
            nowShowCount = pigs.Count - first;
            foreach (var (i, (pig, percent, price)) in backItem.Index())
            {
                pig.SpriteName = PiggyBankMgr.SpriteOf(first + i);
                percent.Text = first == present ? "最大撲滿" : presentValue[i];
                price.Text = i < nowShowCount ? "$" + pigs[first + i].price : "";
            }
        }
    }

    public void OnBreakPigEnd() => Fade(nowShowCount = Math.Max(1, nowShowCount - 1));

    private void Fade(int shown)
    {
        foreach (var (i, (pig, _, _)) in backItem.Index())
            pig.Node.GetOrAdd<ClipPlayer>().Play(new Clip().Alpha((0, pig.Alpha), (tweenDuring, i < shown ? 1 : 0)));
    }
}
