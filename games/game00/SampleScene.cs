/*
 * Builds three sample slots below a scene node. BuildGameBase and BuildFG take the same path:
 * Begin makes the kit, BuildView adds the board, the caller hands the view its panel, coins and
 * score, and Open adds the game root and the fake server. After that the server's messages go to
 * the root, and the view's requests go back to the server unless a tester sends the boards by
 * hand. BuildSmall shares none of this and leaves the opening to the kit.
 */
using Engine;
using Game.Tool;
using GameBase;
using Games.Kit;
using Public;

namespace Games.Samples;

/// <summary>
/// The sample slots that new games are begun from. They are no games of the hall: each runs by itself, with a fake server
/// in the scene.
/// </summary>
public static class SampleScene
{
    private const int Number = 0;
    /// <summary>
    /// Reels, game data and fake server all get this count, so that the server draws only icons
    /// that the reels know.
    /// </summary>
    private const int Icons = 13;

    /// <summary>Seconds until the fake server answers.</summary>
    private const float AnswerDelay = 0.3f;

    /// <summary>
    /// BuildGameBase and BuildFG hand this one object to their panels, so a change here reaches
    /// both samples.
    /// </summary>
    private static readonly BetAdjustmentSetting Ladder = new(
        100,
        [.. new[] { 1, 5, 10, 50, 100 }.Select(times => new 押注區間設定(1, times))]
    );

    /// <summary>The one with routines and the canvas form of the panel.</summary>
    public static void BuildGameBase(Node scene)
    {
        var kit = Begin(scene);
        var panel = SlotPanelScene.BuildCanvas(
            kit.Root,
            new() { SuperWin = SuperWinScene.Build(kit.Root, kit.Bundle, kit.FindSound) },
            Ladder
        );
        var view = BuildView<GameBase.NormalView, GameBase.Reel>(kit, reel => reel.m_iSlotIconTypeCount = Icons);
        (view.m_gameControl, view.m_coinEffect, view.scoreAnimation) = (panel, BuildCoins(kit), BuildScore(kit));
        Open(scene, kit, view, panel, withTestPanel: false);
    }

    /// <summary>The one with the chain of steps and the usual panel.</summary>
    /// <param name="withTestPanel">The tester types the boards and sends them.</param>
    public static void BuildFG(Node scene, bool withTestPanel)
    {
        var kit = Begin(scene);
        // The panel has to be built before its bet ladder is set, and the ladder is in place
        // before Open calls Init.
        kit.BuildPanel([]);
        kit.Panel.gameStreet = new() { defaultBetSetting = Ladder };
        var view = BuildView<FG.NormalView, FG.Reel>(kit, reel => reel.m_iSlotIconTypeCount = Icons);
        (view.m_gameControl, view.m_coinEffect, view.m_runScore) = (kit.Panel, kit.AddCoins(), BuildFlyingScore(kit));
        Open(scene, kit, view, kit.Panel, withTestPanel);
    }

    /// <summary>The smallest one, made of the kit's pieces.</summary>
    public static void BuildSmall(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(SmallResult.Form, 154, 94));
        kit.AddScenery();
        kit.BuildPanel([]);
        // The view comes first because the root below needs it.
        var view = kit.Root.Add<SmallView>(it => it.Kit = kit);
        kit.Open(kit.Root.Add<SmallRoot>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static SlotScene Begin(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(5, 4, 154, 118));
        kit.AddScenery();
        return kit;
    }

    /// <summary>
    /// Each sample has its own NormalView and Reel; the constraints name the base types through
    /// which both are set up here. Panel, coins and score differ between the samples, so the
    /// callers add them to the view that is returned.
    /// </summary>
    private static TView BuildView<TView, TReel>(SlotScene kit, Action<TReel> set)
        where TView : BoardView, new()
        where TReel : Games.Kit.Reel, new() =>
        kit.Root.Add<TView>(view =>
        {
            view.m_fDistanceBetweenSlots = kit.Shape.CellHeight;
            view.m_reelMgr = kit.AddReels(set);
            // With 13 icons numbered from 0, those from 10 to 12 are wild.
            view.m_iconAnimation = kit.AddSymbols(icon => icon > 9 ? SymbolRank.Wild : SymbolRank.Low);
            view.m_drawLineMgr = kit.AddLines();
        });

    /// <summary>Without shell and servers there is no host: the fake server hands its messages to the root itself.</summary>
    private static void Open(Node scene, SlotScene kit, BoardView view, GameControlPanel panel, bool withTestPanel)
    {
        var root = kit.Root.Add<GameRoot>(game =>
            (game.m_view, game.m_gameData) = (view, new() { m_iSlotIconTypeCount = Icons })
        );
        // All this must be set before the server's OnCreated, which sizes its board by width times
        // height and decides there whether to build the panel. The size comes from the root's game
        // data and replaces the server's defaults of 5 and 3. Without m_iFakeData the initial data
        // ends in a single 0, so no spin is unfinished.
        var server = kit.Root.Add<FakeServer>(fake =>
        {
            (fake.m_gameRoot, fake.showTestGUI) = (root, withTestPanel);
            (fake.m_iBoardWidth, fake.m_iBoardHeight) = (root.m_gameData.m_iBoardWidth, root.m_gameData.m_iBoardHeight);
            fake.iconTypeCount = Icons;
        });
        // With the panel there is no automatic answer: a board comes only when the tester presses
        // a button.
        if (!withTestPanel)
            view.onRequestData.Add(_ => server.Later(AnswerDelay, server.SendRandomBoard));
        panel.Init(Number);
        // Joined to the scene last, when view, root, server and panel have all been connected.
        kit.Root.Parent = scene;
    }

    private static CoinParticleMgr BuildCoins(SlotScene kit) =>
        kit.Front.Add<CoinParticleMgr>(coins =>
        {
            (coins.coinParticle, coins.surfacePosition) = (kit.Front.AddCoins(), -170);
            coins.endPoint = kit.Front.AddNode("CoinEnd", 196, -300);
            coins.moveDownCurve = Curve.Of(Ease.InOutCubic, endTime: 0.6f);
        });

    private static RunAndMoveScoreAnimation BuildScore(SlotScene kit)
    {
        var label = kit.Front.AddLabel("", 0, 0, 110, TextStyle.Amount, 760);
        // The move swells the label to 1.3 by 0.12, then shrinks it to 0.2 while it drops to -290,
        // and fades it out from 0.3 on. That leaves it small, low and invisible at 0.5, so the
        // rest state puts scale, height and alpha back for the next win. The event at 0.5 calls
        // the RunAndMoveScoreAnimation that is added to this same node below; a longer clip needs
        // the event moved too.
        var animator = label.Node.Add<Animator>(a =>
            a.Controller = new AnimatorController()
                .State("rest", new Clip().Scale((0, 1)).Y((0, 0)).Alpha((0, 1)), trigger: "Reset")
                .State(
                    "move",
                    new Clip()
                        .Scale((0, 1), (0.12f, 1.3f), (0.5f, 0.2f))
                        .Y((0.12f, 0), (0.5f, -290, Ease.InQuad))
                        .Alpha((0.3f, 1), (0.5f, 0))
                        .At<RunAndMoveScoreAnimation>(0.5f, score => score.OnMoveEnd()),
                    trigger: "Play"
                )
        );
        label.Node.Active = false;
        return label.Node.Add<RunAndMoveScoreAnimation>(score =>
        {
            (score.scoreText, score.moveAnimator) = (label, animator);
            // The curve reaches 1 at 0.9 and stays there until 1.3, so the end value holds for
            // another 0.4.
            score.addScoreCurve = new((0, 0), (0.9f, 1, Ease.OutCubic), (1.3f, 1));
        });
    }

    private static GameRunScoreWithUILabel BuildFlyingScore(SlotScene kit)
    {
        var label = kit.Front.AddLabel("", 0, 0, 110, TextStyle.Amount, 760);
        return label.Node.Add<GameRunScoreWithUILabel>(score =>
        {
            // Here the end value is reached at 1 and held for only 0.2. There is no animator in
            // this form; the score gets an end point instead.
            score.addScoreCurve = new((0, 0), (1, 1, Ease.OutCubic), (1.2f, 1));
            score.EndPoint = kit.Front.AddNode("ScoreEnd", 196, -300);
        });
    }
}
