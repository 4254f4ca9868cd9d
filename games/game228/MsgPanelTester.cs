using System.Collections;
using Engine;
using Games.Kit;

namespace Game228;

/// <summary>Buttons of the scene that runs by itself: each shows one of the notices with fixed values.</summary>
public sealed class MsgPanelTester : Component
{
    private const int GamesEntered = 18;
    private const int GamesAdded = 81;
    private const long ExitTotal = 69182718;

    /// <summary>Set by the scene.</summary>
    public MsgPanel msgPanel { get; set; } = null!;

    protected override void OnCreated()
    {
        (string Caption, Func<IEnumerator> Show)[] entries =
        [
            ("免費遊戲", () => Show(msgPanel.freeGameEntry, [GamesEntered], "Click Start", "Free Game Entry Fade")),
            ("再加免費遊戲", () => Show(msgPanel.freeGameAdded, [GamesAdded], null, "free game added fade")),
            ("結算", () => Show(msgPanel.freeGameExit, [ExitTotal], "Click Back", "Leave Free Game")),
            ("獎金遊戲", () => Show(msgPanel.bonusGameEntry, [], null, null)),
        ];
        var buttons = SlotScene.AddLayer(Node, "TestNotices", 50);
        foreach (var (row, (caption, show)) in entries.Index())
            buttons.AddButton("btn_blue", caption, 530, 110 - row * 44, 190, 40).Click.Add(() => Run(show()));
    }

    /// <param name="clicked">Logged at its button; a notice without one leaves by itself.</param>
    /// <param name="gone">Logged when it has left.</param>
    private static IEnumerator Show(TimedNotice notice, long[] numbers, string? clicked, string? gone)
    {
        notice.Open(numbers);
        yield return clicked == null ? Wait.Seconds(MsgPanel.StayTime) : notice.AwaitButton(MsgPanel.autoPlayWait);
        if (clicked != null)
            Log.Info(clicked);
        notice.Close();
        yield return notice.UntilGone();
        if (gone != null)
            Log.Info(gone);
    }
}
