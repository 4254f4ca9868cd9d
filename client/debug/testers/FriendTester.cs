/*
 * Feeds a friends' controller with packets built from invented players, in place of a server. On
 * start the controller is initialised, given friends, requests and the tutorial flag, and only
 * then told to open its panel; suggestions are sent by button. Each sender writes a head and a
 * body through Message and hands the result to one of the controller's three receiving methods.
 * The player lists are shared by the senders, so some buttons act differently when pressed again.
 */
using System.Text;
using Communication;
using Engine;
using Lobby;
using Public;

namespace Tester;

/// <summary>Opens the friends' window on made-up lists, and sends it the server's news by hand.</summary>
public sealed class FriendTester : Component
{
    private const int sendSuggestDataCount = 20;

    private readonly PlayerData[] myFriendDatas = [.. Players(1, 6, "好友")];
    private readonly PlayerData[] requestDatas = [.. Players(101, 5, "請求")];
    private readonly List<PlayerData> suggestDatas = [.. Players(201, 45, "推薦")];
    /// <summary>
    /// Gives each added request a new number: 150 on the first press, 151 on the second.
    /// </summary>
    private int addedRequests;

    public FriendController controller { get; } = new();

    /// <summary>Set by the scene.</summary>
    public bool needTutorial { get; set; }

    public void SendTestFriendPacket() =>
        controller.RcvFriendData(
            Message(
                [0, (byte)myFriendDatas.Length],
                data => Array.ForEach(myFriendDatas, friend => WritePresence(data, friend, isUpdate: false))
            )
        );

    /// <summary>The first two are invitations; the others ask for help or bring a gift.</summary>
    public void SendTestRequestPacket() =>
        controller.RcvRequestOrTutorialData(
            Message(
                [3, 2],
                data =>
                {
                    // The 2 in the head counts these invitations, so it must change together with
                    // both slices. The typed requests that follow carry their own count, here 5 -
                    // 2 = 3.
                    Array.ForEach(requestDatas[..2], who => WriteRequest(data, who));
                    data.Add_Byte((byte)(requestDatas.Length - 2));
                    Array.ForEach(requestDatas[2..], who => WriteTypedRequest(data, who));
                }
            )
        );

    /// <summary>
    /// The flag is sent even when it is false, so the controller is told either way.
    /// </summary>
    public void SendIfNeedTutorial() =>
        controller.RcvRequestOrTutorialData(Message([255], data => data.Add_Bool(needTutorial)));

    /// <summary>
    /// The friend in the array is itself promoted, so each press raises the level by one more.
    /// </summary>
    public void SentTestNewFriendData() =>
        controller.RcvFriendData(Message([1], data => WritePresence(data, Promoted(myFriendDatas[0]), isUpdate: true)));

    public void SentTestUpdateRequestData() =>
        controller.RcvRequestOrTutorialData(
            Message([6], data => IFriendData.Write(data, Promoted(requestDatas[0]), isUpdate: true, () => { }))
        );

    public void SendAddedRequestData() =>
        controller.RcvRequestOrTutorialData(
            Message([7], data => WriteTypedRequest(data, Players(150 + addedRequests++, 1, "新請求").Single()))
        );

    /// <summary>
    /// The ID follows the command as UTF-16, two bytes a character: "101" becomes 49, 0, 48, 0, 49,
    /// 0.
    /// </summary>
    public void SendRemoveRequestData() =>
        controller.RcvRequestOrTutorialData(new([8, .. Encoding.Unicode.GetBytes(requestDatas[0].UserID)]));

    /// <summary>Each call sends the next batch, and in the end an empty one.</summary>
    public void SendTestSuggestPacket()
    {
        // The slice is a list of its own, so removing the same players from the source leaves the
        // batch whole. The 45 players go out as 20, 20 and 5.
        var batch = suggestDatas[..Math.Min(suggestDatas.Count, sendSuggestDataCount)];
        suggestDatas.RemoveRange(0, batch.Count);
        controller.RcvSuggestData(
            Message([0], data => batch.ForEach(who => WritePresence(data, who, isUpdate: false)))
        );
    }

    /// <summary>
    /// The player is made anew on each press, so the level sent is 202 each time.
    /// </summary>
    public void SentTestNewSuggestData() =>
        controller.RcvSuggestData(
            Message([1], data => WritePresence(data, Promoted(Players(201, 1, "推薦").Single()), isUpdate: true))
        );

    protected override void OnStart()
    {
        controller.Init(Node);
        SendTestFriendPacket();
        SendTestRequestPacket();
        SendIfNeedTutorial();
        controller.OpenFriendsPanel();
        GuiColumn.On(Node, nameof(FriendTester), Draw);
    }

    /// <summary>
    /// The number serves as name, ID and level at once, so ranges that overlap would give two
    /// players the same ID. The image index stays within 1 to 30: number 201 gets 1 + 21 = 22.
    /// </summary>
    private static IEnumerable<PlayerData> Players(int first, int count, string name) =>
        Enumerable
            .Range(first, count)
            .Select(number => new PlayerData
            {
                QueryName = $"{number}",
                UserID = $"{number}",
                DisplayName = $"{name}{number}",
                Level = number,
                AchievementID = PlayerData.noBadgeAchievementID,
                ImageIndex = (byte)(1 + number % 30),
            });

    /// <summary>
    /// Changes the player it is given and returns the same object, not a copy.
    /// </summary>
    private static PlayerData Promoted(PlayerData who)
    {
        who.Level++;
        return who;
    }

    /// <summary>Without the two bytes of its command, which the lobby takes off.</summary>
    private static 封包解析 Message(byte[] head, Action<封包解析> writeBody)
    {
        var data = new 封包解析();
        data.Add_Bytes(head);
        writeBody(data);
        return new(data.ToByteArray());
    }

    /// <summary>
    /// The time span follows from the level, for variety: levels 1, 2 and 3 give 20, 40 and 0
    /// hours.
    /// </summary>
    private static void WritePresence(封包解析 data, PlayerData who, bool isUpdate) =>
        IFriendData.WritePresence(data, who, TimeSpan.FromHours(who.Level % 3 * 20), may: true, isUpdate);

    private static void WriteRequest(封包解析 data, PlayerData who) =>
        IFriendData.WriteRequest(data, who, Lobby.ServerClock.BestKnownTime.AddDays(3));

    /// <summary>
    /// Even levels ask for help and odd ones bring a gift, so of the players 103 to 105 only 104
    /// asks.
    /// </summary>
    private static void WriteTypedRequest(封包解析 data, PlayerData who)
    {
        data.Add_Byte((byte)(who.Level % 2 == 0 ? RequestData.Type.Ask : RequestData.Type.Gift));
        data.Add_ULong_6(who.Level);
        WriteRequest(data, who);
    }

    private void Draw(GuiColumn column)
    {
        // The toggle returns the state wanted by the user; the controller is changed and refreshed
        // only when that differs from its own.
        if (
            column.Toggle("canUseAskForHelp", controller.canUseAskFriendForHelpFunction)
            != controller.canUseAskFriendForHelpFunction
        )
        {
            controller.canUseAskFriendForHelpFunction ^= true;
            controller.Refresh();
        }
        Action[] news =
        [
            SentTestNewFriendData,
            SentTestUpdateRequestData,
            SendAddedRequestData,
            SendRemoveRequestData,
            SendTestSuggestPacket,
            SentTestNewSuggestData,
            controller.OpenFriendsPanel,
        ];
        // Each button is labelled with its method's name, so renaming a method renames its button.
        // The combined delegate runs the sender first and the refresh after it.
        foreach (var send in news)
            column.Button(send.Method.Name, send + controller.Refresh);
    }
}
