/*
 * Lets the player lift one of three trays and collect the prize that the leftover foods brought.
 * Build lays out the scene and the lids; Set starts Play, which waits for trayClicked, opens the
 * chosen lid, then the others, and waits for the collect button. After that click the caller's
 * callback runs and the coins fly, and the end of their flight destroys the panel. trayClicked and
 * collectButton also tell OnBack how far the routine has come.
 */
using System.Collections;
using Engine;
using static Lobby.CoinInjectionMgr;

namespace Lobby.MothersDay;

/// <summary>Three covered trays. The prize lies under the one that the player lifts.</summary>
public sealed class EventEndPanel : Component
{
    public const string Art = "mothersdayeventendpanel";

    private const float waitToOpenAllTrays = 1;

    /// <summary>
    /// In the order of the trays, since the index of the lifted lid picks the flight; the length
    /// also sets how many trays are built.
    /// </summary>
    private static readonly ECoinInjection[] Flights =
    [
        ECoinInjection.MothersDay_Left,
        ECoinInjection.MothersDay_Middle,
        ECoinInjection.MothersDay_Right,
    ];

    private Node[] lids = [];
    private int? trayClicked;
    private Button? collectButton;

    public static Node Build()
    {
        var root = new Node("Trays");
        root.Add<Panel>(panel => panel.Depth = ActivityGameRoot.Depth + 3);
        root.AddScenery("dining", Art).Node.Add<HitArea>();
        root.AddFigure("chef", -514, 20, Art);
        root.AddSprite("table", 0, -290, 1720, 400, Art);
        root.AddSprite("candles", 540, 0, atlas: Art);
        root.AddSprite("thanks", 0, 230, atlas: Art);
        root.AddLabel("用剩的食材變成金幣了，掀開一個餐盤吧！", 0, 150, 30, TextStyle.Gold);
        root.AddPurse();
        var trays = root.Add<EventEndPanel>();
        root.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (trays.OnBack, root.Destroy));
        trays.lids = [.. Enumerable.Range(0, Flights.Length).Select(AddTray)];
        return root;

        Node AddTray(int index)
        {
            var tray = root.AddSprite("plate", (index - 1) * 320, -160, atlas: Art).Node;
            tray.AddNode("Under", 0, 60);
            var lid = tray.AddSprite("lid", 0, 84, atlas: Art).Node;
            lid.Name = $"Tray{index}";
            lid.AddGlints(0, 0, 180, 110, rate: 2);
            // The first click counts; later ones on this or another lid leave the choice
            // unchanged.
            lid.Add<Button>().Click.Add(() => trays.trayClicked ??= index);
            return lid;
        }
    }

    /// <param name="amounts">The prize, then what the other trays show.</param>
    public void Set(long[] amounts, Action onClickCollect) => Run(Play(amounts, onClickCollect));

    /// <summary>Until a lid is lifted the server keeps the prize, and offers it again after the next login.</summary>
    private void OnBack()
    {
        // Between the lifting and the collect button a back press does nothing; once the button is
        // there, it counts as a click on it.
        if (trayClicked == null)
            Node.Destroy();
        else if (collectButton is { Interactable: true })
            collectButton.Click.Call();
    }

    private IEnumerator Play(long[] amounts, Action onClickCollect)
    {
        yield return Wait.While(() => trayClicked == null);
        var lifted = trayClicked!.Value;
        yield return OpenLid(lids[lifted], amounts[0], isWin: true);
        yield return Wait.Seconds(waitToOpenAllTrays);
        // The remaining lids take the remaining amounts in order: with [500, 80, 20] and tray 1
        // lifted, tray 0 shows 80 and tray 2 shows 20.
        foreach (var (lid, amount) in lids.Where(lid => lid != lids[lifted]).Zip(amounts[1..]))
            Run(OpenLid(lid, amount, isWin: false));
        collectButton = Node.AddNode("Collect", 0, -280)
            .SpringingUp()
            .AddTextButton("green", "領取獎金", 0, 0, null, 260);
        // Switching it off ends the wait below and makes OnBack ignore further presses.
        collectButton.Click.Add(() => collectButton.Interactable = false);
        yield return Wait.While(() => collectButton.Interactable);
        onClickCollect();
        XMain.instance!.lobby!.CoinInjectionMgr!.play(
            Flights[lifted],
            onFinished: Node.Destroy,
            onTouch: BasicInfo.Promise(amounts[0]).Redeem
        );
    }

    private static IEnumerator OpenLid(Node lid, long amount, bool isWin)
    {
        var under = lid.Parent!.Find("Under")!;
        new EventSounds(Art).playSound("lift");
        var coins = isWin
            ? under.AddReward("prize_coins", 0, 0, 150)
            : under.AddSprite("prize_coins", 0, -10, 120, 120);
        coins.Material = isWin ? null : Material.Greyscale;
        // Starts from 84, the height at which AddTray put the lid, and ends at 194 with a tilt of
        // 24.
        yield return Motions.Over(
            0.5f,
            t => (lid.LocalPosition, lid.LocalAngle) = (new(0, 84 + t * 110, 0), t * 24),
            Ease.OutBack
        );
        under
            .AddLabel($"{amount:N0}", 0, -70, isWin ? 46 : 34, isWin ? TextStyle.Amount : TextStyle.Outlined, 290)
            .Node.SpringingUp();
    }
}
