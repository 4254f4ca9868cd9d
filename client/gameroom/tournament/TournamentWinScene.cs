/*
 * Lays out the tournament's prize screen once and returns the panel that drives it. Build adds the
 * scenery, podium, labels and confetti to a hidden node, hands them to a TournamentWinPanel, and
 * then connects the buttons to it. The labels for rank and sum start empty because the panel fills
 * them for each win.
 */
using Engine;

namespace Game251;

/// <summary>Builds the screen that hands a prize over.</summary>
internal static class TournamentWinScene
{
    private const string Art = TournamentBoardScene.Art;
    private const int Depth = 26;

    private static readonly string[] Confetti = ["#ff5a7a", "#ffd54a", "#6ad0ff"];

    public static TournamentWinPanel Build(Node root)
    {
        var screen = root.AddNode("Win");
        // Stays hidden until ShowWinIfNeed finds a win in the queue.
        screen.Active = false;
        screen.Add<Panel>(layer => layer.Depth = Depth);
        UITextureWithBlackBG.Create(screen).SetMaskAlphaValue(225);
        screen.AddScenery("scenery", Art).Color = Color.FromHex("#8c74b8");
        screen.AddRays(0, 140, 1000);
        // behind the words and the sum
        var confetti = screen
            .AddNode("Confetti")
            .Add<G251WinningParticleControl>(c =>
                c.m_arySliverParticleSystem = [.. Confetti.Select(color => BuildConfetti(screen, color))]
            );
        var (left, right) = (AddStep(-340), AddStep(340));
        screen.AddReward("prize_chest", 380, 20, 210);
        screen.AddSprite("prize_gift", -384, 16, 200, 200);
        var middle = screen.AddSprite("podium_2", 0, -290, 540, 656, Art);
        Rabbit.Create(screen, -136, 34, 290, Rabbit.Mood.Thrilled);
        // Badge and number share one place, as SetRank shows the badge up to rank 3 and the number
        // from 4 on.
        var badge = screen.AddSprite("winning_1", 114, 152, atlas: Art);
        var number = screen.AddNode("Rank", 114, 152);
        number.AddSprite("winning_other", atlas: Art);
        var rank = number.AddLabel("", 0, 16, 72, TextStyle.Title, 120);
        screen.AddLabel("恭喜獲得錦標賽獎金", 0, -36, 36, TextStyle.Outlined);
        var prize = screen.AddTitle("", 0, -116, 640);
        prize.FontSize = 66;
        var hint = screen.AddLabel("綁定社群帳號，就能和好友分享喜悅！", 0, -306, 20, TextStyle.Outlined).Node;
        var panel = screen.Add<TournamentWinPanel>(p =>
        {
            (p.prizeLabel, p.spriteRank, p.textRank, p.rankLabel) = (prize, badge, number, rank);
            (p.shareHint, p.winningParticleControl, p.Steps) = (hint, confetti, [left, right, middle]);
        });
        // The buttons come after the panel because their clicks call its methods.
        screen.AddButton("btn_green", "太棒了！", 0, -220, 280, 86).Click.Add(panel.OnClickBtnOk);
        // Takes the same place as the hint; ShowWinIfNeed never shows the two together.
        panel.fbShareButton = screen.AddTextButton("blue", "分享", 0, -306, panel.OnClickFBShare, 180, 60).Node;
        return panel;

        Sprite AddStep(float x) => screen.AddSprite("podium_0", x, -330, 400, 525, Art);
    }

    private static Particles BuildConfetti(Node screen, string color) =>
        screen
            .AddNode("Confetti", 0, 380)
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Rate) = (Atlas.Find("ui"), ["confetti", "petal", "petal"], 0);
                (bits.Life, bits.Speed, bits.Direction) = ((2.5f, 4), (60, 460), (200, 340));
                (bits.Spread, bits.Gravity, bits.Spin) = (new(1300, 20), 160, (-240, 240));
                bits.Size = (0.25f, 0.7f);
                bits.Tints = [Color.FromHex(color)];
            });
}
