/*
 * Plays a simulated advert on a StandInSheet and reports its course through events. LoadAd
 * succeeds at once; Show uses up the loaded state, then either fails with Fault or opens the
 * sheet, draws a game and starts the countdown. Watching to the end raises the reward and then the
 * closing, while leaving early raises only the closing.
 */
using Engine;
using Utility;

namespace ADConnect;

/// <summary>Stands in for the advertising service: shows one of the hall's games for a few seconds.</summary>
public sealed class Advert
{
    private const int Seconds = 5;
    private const int BarWidth = 760;

    public event Action? OnAdOpening;
    public event Action? OnAdClosed;
    public event Action? OnAdLoaded;
    public event Action? OnUserEarnedReward;

    /// <summary>Could not be loaded or shown; told why.</summary>
    public event Action<string>? OnAdFailed;

    /// <summary>Lets adverts fail with this message when they are to be shown.</summary>
    public static string? Fault { get; set; }

    public bool IsLoaded { get; private set; }

    public static void Initialize(Action onInitialized) => onInitialized();

    public void LoadAd()
    {
        IsLoaded = true;
        OnAdLoaded?.Invoke();
    }

    public void Show()
    {
        // Spent even when the showing fails, so LoadAd must run again before IsLoaded is true.
        IsLoaded = false;
        if (Fault != null)
        {
            OnAdFailed?.Invoke(Fault);
            return;
        }
        var sheet = StandInSheet.Open(
            StandInSheet.Booth.Cinema,
            "模擬廣告",
            () => OnAdClosed?.Invoke(),
            BarWidth + 40,
            540
        );
        ShowGame(sheet.Page);
        CountDown(sheet);
        OnAdOpening?.Invoke();
    }

    private static void ShowGame(Node page)
    {
        // Games without a logo in the atlas are left out; if none remain, game 0 is shown.
        var games = Array.FindAll(
            ZibUtility.GameStreetMgr?.GetShowOnLobbyGameNumber() ?? [],
            number => Atlas.Find("gamelogo")?.Get($"Game{number:00}") != null
        );
        var game = games.Length == 0 ? 0 : games[Maths.RandomInt(0, games.Length)];
        // the stage of the loading page, in a golden frame
        var screen = page.AddNode("Screen", 0, 14);
        screen.AddFrame(686, 412, Tone.Red);
        screen.AddSprite("loading_bg_togame__18", 0, 0, 616, 344, "loading");
        var logo = screen.AddSprite($"Game{game:00}", 0, 24, atlas: "gamelogo").Node;
        logo.Add<ClipPlayer>().Play(new Clip().Scale((0, 0.3f), (0.6f, 1.1f, Ease.OutBack), (Seconds, 1.15f)));
        screen.AddLabel($"「{ZibUtility.GetGameName(game)}」等您來玩！", 0, -138, 34, TextStyle.Title, 580);
    }

    private void CountDown(StandInSheet sheet)
    {
        var text = sheet.AddText("", 0, -234, 22, BarWidth);
        var bar = new ProgressBar(sheet.Page, 0, -204, 680, 18, "gold");
        // Close takes Reward in place of the sheet's back action, so one showing ends in one way
        // only.
        Tween.Value(0, Seconds, Seconds, Show).IgnoreTimeScale().Bind(sheet).OnDone(() => sheet.Close(Reward));

        void Show(float watched)
        {
            bar.Value = watched / Seconds;
            // The cast cuts off fractions: at 3.7 seconds 5 - 3 gives 2, and at the full 5 seconds
            // Max keeps the text at 1.
            text.Text = $"再看 {Math.Max(1, Seconds - (int)watched)} 秒即可領取獎勵，提早關閉就沒有獎勵。";
        }
    }

    private void Reward()
    {
        OnUserEarnedReward?.Invoke();
        OnAdClosed?.Invoke();
    }
}
