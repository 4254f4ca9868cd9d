using Engine;

namespace Lobby;

/// <summary>What the pages of the board games have in common.</summary>
public static class BoardGameParts
{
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

    /// <summary>A window that explains an event in pages of three pictures with a few words each.</summary>
    public static Popup AddRules(this Node parent, Tone tone, params (string Sprite, string Art, string Text)[] rules)
    {
        var window = parent.AddPopup("遊戲說明", 1000, 540, tone);
        window.CloseButton.Node.Name = "CloseRules";
        new Pager(window.Body, 0, 10, 900, 370, columns: 3, rows: 1) { Wraps = true }.Fill(
            rules,
            (cell, rule) =>
            {
                cell.AddLight("glow", 0, 56, 290);
                var picture = cell.AddSprite(rule.Sprite, 0, 56, atlas: rule.Art);
                var scale = 190f / Math.Max(picture.Width, picture.Height);
                picture.Node.Bobbing(8, 1.3f).LocalScale = new(scale, scale, 1);
                foreach (var (line, text) in rule.Text.Split('\n').Index())
                    cell.AddLabel(text, 0, -84 - line * 38, 25, line == 0 ? TextStyle.Gold : TextStyle.Outlined, 280);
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
