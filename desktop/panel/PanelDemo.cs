/*
 * Stands in for a game and its server behind a slot panel. A spin schedules Stop, which may also
 * come early from the play controller; Stop sets the win and starts the score run, whose end is
 * reported back to the panel. Panel has to be set when the component is added, as OnCreated
 * already uses it.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>Deals to the slot panel without any server: some spins win, each tenth wins big.</summary>
internal sealed class PanelDemo : Component
{
    private const float SpinSeconds = 1.4f;

    private readonly List<Sprite> symbols = [];
    private int rounds;

    public GameControlPanelWidget Panel { get; set; } = null!;

    /// <summary>What happens to the panel at the start.</summary>
    public Action<GameControlPanelWidget>? Begin { get; set; }

    protected override void OnCreated()
    {
        Panel.Init(0);
        // Five columns and three rows: i = 7 is column 2 of row 1 and lands at (0, 28), the
        // centre.
        for (var i = 0; i < 15; i++)
            symbols.Add(Node.AddSprite("icon_coin", (i % 5 - 2) * 150, (1 - i / 5) * 118 + 28, 96, 96));
        Panel.onBtnSpinEvent.Add(OnSpin);
        Panel.m_PlayController.m_onStop.Add(Stop);
        Panel.onRunScoreEnd.Add(() => Panel.ScoreRunEndCall());
    }

    protected override void OnStart()
    {
        Deal();
        if (Begin != null)
            Later(0.1f, () => Begin(Panel));
    }

    protected override void OnUpdate()
    {
        if (IsDue(Stop))
            Deal();
    }

    private void OnSpin()
    {
        Later(0.2f, () => Panel.SetCanStop(true));
        Later(SpinSeconds, Stop);
    }

    private void Stop()
    {
        // After an early stop the timer would otherwise call this again and count a second round.
        CancelLater(Stop);
        Panel.SetCanStop(false);
        rounds++;
        // The tenth round is tested first, so round 20 pays 40 times the bet although 20 % 3 is 2.
        // Round 4 pays 4 times, rounds 2 and 7 nothing.
        Panel.ScoreValue =
            Panel.TotalBetValue
            * (
                rounds % 10 == 0 ? 40L
                : rounds % 3 == 2 ? 0
                : rounds % 7
            );
        Panel.RunScoreAfterFlash();
    }

    private void Deal()
    {
        string[] names =
        [
            "icon_gem",
            "icon_crown",
            "icon_clover",
            "icon_heart",
            "icon_coins",
            "icon_star",
            "icon_bell",
        ];
        foreach (var symbol in symbols)
            symbol.SpriteName = Maths.RandomOf(names);
    }
}
