using Engine;
using Games.Kit;
using Games.OneLine;
using static Games.OneLine.GameProperty;
using static Games.OneLine.GameProperty.IconType;

namespace Game70;

/// <summary>Plays the server while the scene runs by itself: ten results in turn, or the one whose button is pressed.</summary>
public sealed class DemoGameMain : Component, IOfflineSource
{
    private const int Bet = 100;
    private const float AnswerSeconds = 0.5f;

    /// <summary>A loss, then every win; with the place of its button.</summary>
    private static readonly (string Text, int X, int Y, long Money, IconType[] Icons)[] Results =
    [
        ("無win", 0, 0, 9_995_600, [CROCODILE, ZEBRA, VULTURE]),
        ("狗", 100, 0, 9_990_800, [DOG, DOG, DOG]),
        ("牛", 100, 40, 9_991_000, [COW, COW, COW]),
        ("斑馬", 0, 40, 9_996_300, [ZEBRA, ZEBRA, ZEBRA]),
        ("鱷魚", 0, 80, 9_993_700, [CROCODILE, CROCODILE, CROCODILE]),
        ("獅子", 0, 120, 9_995_700, [LION, LION, LION]),
        ("禿鷹", 0, 160, 9_976_500, [VULTURE, VULTURE, VULTURE]),
        ("長頸鹿", 100, 160, 9_996_900, [GIRAFFE, GIRAFFE, GIRAFFE]),
        ("狗+牛+斑馬", 0, 200, 9_995_700, [ZEBRA, COW, ZEBRA]),
        ("鱷魚+禿鷹+長頸鹿", 0, 240, 9_990_500, [GIRAFFE, GIRAFFE, CROCODILE]),
    ];

    private int MissionIndex;
    private byte[] testBT = [];

    /// <summary>Set by the scene.</summary>
    public GameMain Listener { get; set; } = null!;

    /// <summary>The buttons are there, and start a spin. Without it the results only come in turn.</summary>
    public bool isAutoSpin { get; set; } = true;

    public void onSpinStart()
    {
        // a button has started this spin, and has chosen its result
        if (IsDue(Deliver))
            return;
        sendPlayMission(MissionIndex);
        MissionIndex = (MissionIndex + 1) % Results.Length;
    }

    protected override void OnStart()
    {
        Listener.gameInitialData(ResultMessages.WriteMachine([]));
        if (!isAutoSpin)
            return;
        var panel = Node.AddNode("TestPanel", -585, 270);
        panel.Add<Panel>(layer => layer.Depth = 50);
        foreach (var (index, (text, x, y, _, _)) in Results.Index())
            panel.AddButton("btn_blue", text, x, -y, 100, 40).Click.Add(() => OnButton(index));
    }

    private void OnButton(int index)
    {
        sendPlayMission(index);
        if (Listener.Panel.IsGameIdle())
            Listener.Panel.TestClickPlayOrStopButton();
    }

    private void sendPlayMission(int index)
    {
        var icons = Array.ConvertAll(Results[index].Icons, icon => (byte)icon);
        testBT = Messages.WriteResult(Results[index].Money, GameLogic.getGameAnswer([.. icons], Bet).lScore, icons);
        CancelLater(Deliver);
        Later(AnswerSeconds, Deliver);
    }

    private void Deliver() => Listener.Deliver(testBT);
}
