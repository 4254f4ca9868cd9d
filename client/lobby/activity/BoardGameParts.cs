using Engine;

namespace Lobby;

/// <summary>What the pages of the board games have in common.</summary>
public static class BoardGameParts
{
    /// <summary>Of a rule's picture above the middle of its card.</summary>
    private const int PictureHeight = 76;

    /// <summary>A figure of the event, which never stands quite still.</summary>
    public static Sprite AddFigure(this Node parent, string name, float x, float y, string art)
    {
        var figure = parent.AddSprite(name, x, y, atlas: art);
        figure.Node.Swaying(1.5f, 1.3f);
        return figure;
    }

    /// <summary>The close button and the one for the rules, in the upper right corner.</summary>
    public static (Button Close, Button Info) AddCornerButtons(this Node parent, Action onClose, Action onInfo)
    {
        var corner = parent.AddEdge("Corner", right: 0, top: 0);
        var close = corner.AddRoundButton("red", "close", -48, -46, 68, onClose);
        var info = corner.AddRoundButton("blue", "info", -122, -46, 60, onInfo);
        (close.Node.Name, info.Node.Name) = ("ClosePage", "Rules");
        return (close, info);
    }

    /// <summary>The player's money, since the page covers the bar that shows it.</summary>
    public static void AddPurse(this Node parent)
    {
        var board = parent.AddEdge("Purse", top: 0).AddSprite("bar_money", 0, -32, 300, 48).Node;
        board.Add<Purse>(purse => purse.Coins = new(board, 0, 0, 26, 270));
    }

    /// <summary>
    /// A window that explains an event, three cards to a page: a picture that stands in the event's own land, and a few
    /// words below it.
    /// </summary>
    /// <param name="art">The event's bundle, whose sprite "rules" is the empty card.</param>
    /// <param name="lapsing">What the player may still hold when the event ends, and then loses.</param>
    public static Popup AddRules(
        this Node parent,
        Tone tone,
        string art,
        string? lapsing,
        params (string Sprite, string Art, string Text)[] rules
    )
    {
        var window = parent.AddPopup("遊戲說明", 1080, 590, tone);
        window.CloseButton.Node.Name = "CloseRules";
        // all events measure a spin by what the player usually bets
        var notice = "押注比平常低，進度會比較慢" + (lapsing == null ? "" : $"；活動結束後，剩下的{lapsing}會失效");
        window.Body.AddLabel(notice, 0, 229, 24, TextStyle.Outlined);
        new Pager(window.Body, 0, rules.Length > 3 ? 10 : -12, 984, 410, columns: 3, rows: 1, ground: false)
        {
            Wraps = true,
        }.Fill(
            rules,
            (cell, rule) =>
            {
                cell.AddSprite("rules", atlas: art);
                cell.AddLight("glow", 0, PictureHeight, 300, "#ffffff90");
                var picture = cell.AddSprite(rule.Sprite, 0, PictureHeight, atlas: rule.Art);
                var scale = Math.Min(240f / picture.Width, 198f / picture.Height);
                picture.Node.Bobbing(6, 1.3f).LocalScale = new(scale, scale, 1);
                var lines = rule.Text.Split('\n');
                foreach (var (line, text) in lines.Index())
                    cell.AddLabel(
                        text,
                        0,
                        -138 + lines.Length * 20 - line * 40,
                        line == 0 ? 29 : 25,
                        line == 0 ? TextStyle.Gold : TextStyle.Outlined,
                        272
                    );
            },
            toFirstPage: false
        );
        return window;
    }

    private sealed class Purse : Component
    {
        private const float CatchingUp = 4;

        public Amount Coins { get; set; } = null!;

        protected override void OnEnabled() => Coins.Value = BasicInfo.Money;

        protected override void OnUpdate()
        {
            var missing = BasicInfo.Money - Coins.Value;
            if (missing != 0)
                Coins.Value += missing < 50 ? missing : (long)Math.Ceiling(missing * CatchingUp * Time.Delta);
        }
    }
}
