using System.Globalization;
using Engine;

namespace Public;

/// <summary>
/// Stands in for the social network: everybody here has one account there. The account is this installation's, so the same
/// player comes back, and stays logged in from one start to the next. What needs his consent is asked on a sheet.
/// </summary>
public static class SocialNetwork
{
    private const string Title = "模擬社群網站";
    private const string LoggedInUntil = "StandIn.social.until";

    private static readonly TimeSpan TokenLife = TimeSpan.FromDays(60);
    private static readonly string[] Acquaintances = ["王小明", "陳雅婷", "林志豪", "張淑芬", "李家豪", "黃怡君"];

    /// <summary>What the network allows the program, until its end.</summary>
    public sealed record AccessToken(string TokenString, string UserId, DateTime ExpirationTime);

    /// <param name="Error">Empty on success, and when the player gave up.</param>
    public sealed record Result(string Error = "", bool Cancelled = false, string Raw = "");

    public static bool IsInitialized { get; private set; }

    public static AccessToken? CurrentAccessToken
    {
        get =>
            long.TryParse(Preferences.GetString(LoggedInUntil), out var ticks)
                ? TokenUntil(new(ticks, DateTimeKind.Utc))
                : null;
        set
        {
            Preferences.SetString(
                LoggedInUntil,
                value?.ExpirationTime.Ticks.ToString(CultureInfo.InvariantCulture) ?? ""
            );
            Preferences.Save();
        }
    }

    public static bool IsLoggedIn => CurrentAccessToken?.ExpirationTime > Stage.Clock.UtcNow;

    /// <summary>What the next calls end with in place of success; empty for a player who changes their mind.</summary>
    public static string? Fault { get; set; }

    public static void Init(Action onInitialized)
    {
        IsInitialized = true;
        onInitialized();
    }

    /// <param name="onResult">Told an error; empty on success, and when the player gave up.</param>
    public static void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> onResult)
    {
        if (
            OpenSheet("同意", () => RefreshCurrentAccessToken(onResult), result => onResult(result.Error))
            is not { } sheet
        )
            return;
        var card = sheet.Page.AddCard(0, 62, 500, 170, Tone.Blue).Node;
        card.AddSprite("standin_friends", -154, 0, 148, 123).Node.Beating(1.05f);
        card.AddLabel("要用您的社群帳號\n登入遊戲嗎？", 66, 0, 32, TextStyle.Gold, 310).Height = 110;
        sheet.AddText("遊戲將取得：公開的個人檔案" + (permissions.Contains("email") ? "、電子郵件" : ""), 0, -56);
    }

    public static void RefreshCurrentAccessToken(Action<string> onResult)
    {
        if (Fault == null)
            CurrentAccessToken = TokenUntil(Stage.Clock.UtcNow + TokenLife);
        onResult(Fault ?? "");
    }

    /// <summary>Asks which permissions still hold.</summary>
    public static void AskPermissions(Action<string> onResult) => onResult(Fault ?? "");

    public static void LogOut() => CurrentAccessToken = null;

    public static void ShareLink(string address, Action<Result> onResult)
    {
        if (OpenSheet("發佈", () => onResult(new()), onResult) is not { } sheet)
            return;
        var card = sheet.Page.AddCard(0, 62, 500, 170, Tone.Blue).Node;
        card.AddSprite("prize_trophy", -170, 0, 130, 130).Node.Beating(1.05f);
        card.AddLabel("我在這裡玩得正開心，\n一起來吧！", 66, 0, 32, TextStyle.Gold, 310).Height = 110;
        sheet.AddText(address, 0, -56, 20);
    }

    /// <summary>The answer is JSON, with the ids of those who were invited under "to".</summary>
    public static void AppRequest(string title, string message, int? mostRecipients, Action<Result> onResult)
    {
        var ticks = new List<Toggle>();
        if (OpenSheet("送出", Send, onResult) is not { } sheet)
            return;
        sheet.AddText($"{title} {message}".Trim(), 0, 132, 28, 420);
        foreach (var (i, name) in Acquaintances.Index())
        {
            var row = sheet.Page.AddRow(246, 56, x: i % 2 * 256 - 128, y: 76 - i / 2 * 62).Node;
            ticks.Add(row.AddToggle("check", name, -92, 0));
        }

        void Send()
        {
            var ids = Acquaintances
                .Where((_, i) => ticks[i].Value)
                .Take(mostRecipients ?? int.MaxValue)
                .Select(SocialId.Of);
            onResult(new(Raw: ids.Any() ? $$"""{"to":"{{string.Join(',', ids)}}"}""" : ""));
        }
    }

    /// <summary>The network knows one thing to tell: who the player is.</summary>
    public static void Graph(string method, string query, Action<Result> onResult) =>
        onResult(
            Fault != null ? new(Fault, Cancelled: Fault == "")
            : !IsLoggedIn ? new("not logged in")
            : (method, query.Split('?')[0]) != ("GET", "/me") ? new("unknown path")
            : new(Raw: $$"""{"id":"{{CurrentAccessToken!.UserId}}","email":"player@example.com"}""")
        );

    private static AccessToken TokenUntil(DateTime end)
    {
        var token = StandInAccount.Find("social", XMain.instance!.localSetting.FBLoginSecretKey);
        return new(token, SocialId.Of(token), end);
    }

    /// <summary>None, and the failure told, while there is a fault.</summary>
    private static StandInSheet? OpenSheet(string agree, Action onAgreed, Action<Result> onFailed)
    {
        if (Fault != null)
        {
            onFailed(new(Fault, Cancelled: Fault == ""));
            return null;
        }
        var sheet = StandInSheet.Open(StandInSheet.Booth.Club, Title, Cancel);
        sheet.AddText("這是模擬的頁面，資料不會離開這台電腦。", 0, -98, 21);
        sheet.AddChoice("btn_dark", "取消", -120, -168, Cancel);
        sheet.AddChoice("btn_blue", agree, 120, -168, onAgreed);
        return sheet;

        void Cancel() => onFailed(new(Cancelled: true));
    }
}
