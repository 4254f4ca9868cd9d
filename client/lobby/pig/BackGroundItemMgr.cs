using Engine;

namespace Lobby.PiggyBank;

/// <summary>The dearer pigs that come after the present one; after the dearest, that one again.</summary>
internal sealed class BackGroundItemMgr : Component
{
    private const float tweenDuring = 0.5f;

    /// <summary>How much more a pig holds at least, by its distance from the present one.</summary>
    private static readonly string[] presentValue = ["+120%", "+500%", "+1900%", "+7400%"];

    private readonly List<(Sprite Pig, Label Percent, Label Price)> backItem = [];
    private readonly List<Node> cards = [];
    private int nowShowCount;

    public static BackGroundItemMgr Build(Node place)
    {
        var shelf = place.Add<BackGroundItemMgr>();
        place.AddLabel("每次轉動都會存進金幣", 0, 210, 24, TextStyle.Outlined);
        place.AddLabel("敲開之後，換更大的撲滿！", 0, 176, 24, TextStyle.Gold);
        for (var i = 0; i < presentValue.Length; i++)
        {
            var card = place.AddCard(0, 0, 186, 194).Node;
            card.AddSprite("cushion", 0, -42, 158, 34, PiggyBankMgr.Art);
            var pig = card.AddSprite(PiggyBankMgr.SpriteOf(0), 0, -1, 124, 113, PiggyBankMgr.Art);
            var percent = pig.Node.AddLabel("", 0, 70, 23, TextStyle.Gold);
            shelf.backItem.Add((pig, percent, pig.Node.AddLabel("", 0, -70, 25, TextStyle.Amount)));
            shelf.cards.Add(card);
        }
        return shelf;
    }

    public void ShowPig(IReadOnlyList<PigProductData> pigs, int present)
    {
        var (first, before) = (Math.Min(present + 1, pigs.Count - 1), nowShowCount);
        nowShowCount = pigs.Count - first;
        LayCards();
        foreach (var (i, (pig, percent, price)) in backItem.Index())
        {
            pig.SpriteName = PiggyBankMgr.SpriteOf(first + i);
            percent.Text = first == present ? "最大撲滿" : presentValue[i];
            price.Text = i < nowShowCount ? "$" + pigs[first + i].price : "";
            if (before == 0)
                pig.Alpha = i < nowShowCount ? 1 : 0;
        }
        if (before == 0)
            return;
        FadeItems(before, 0);
        Later(tweenDuring, () => FadeItems(nowShowCount, 1));
    }

    public void OnBreakPigEnd() => FadeItems(nowShowCount = Math.Max(1, nowShowCount - 1), 0);

    /// <summary>No card stands empty: two in a row, an odd last one in the middle, a single one larger.</summary>
    private void LayCards()
    {
        var rows = (nowShowCount + 1) / 2;
        var scale = nowShowCount == 1 ? 1.5f : 1;
        foreach (var (i, card) in cards.Index())
        {
            card.Active = i < nowShowCount;
            var isAlone = i % 2 == 0 && i == nowShowCount - 1;
            card.LocalPosition = new(isAlone ? 0 : i % 2 * 194 - 97, (rows - 1) * 101 - 47 - i / 2 * 202, 0);
            card.LocalScale = new(scale, scale, 1);
        }
    }

    /// <param name="shown">The pigs from this place on go.</param>
    /// <param name="labels">The alpha of all labels.</param>
    private void FadeItems(int shown, float labels)
    {
        foreach (var (i, (pig, percent, price)) in backItem.Index())
        {
            Fade(pig, i < shown ? 1 : 0);
            Fade(percent, labels);
            Fade(price, labels);
        }
    }

    private static void Fade(Widget widget, float alpha) =>
        widget.Node.GetOrAdd<ClipPlayer>().Play(new Clip().Alpha((0, widget.Alpha), (tweenDuring, alpha)));
}
