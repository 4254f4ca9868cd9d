/*
 * Takes the server's messages about friends, requests and suggestions and keeps a data manager for
 * each. Attach registers a handler per command through Hear, which reads the message into a
 * manager and then calls Refresh. Refresh brings the red point and the window, if it has been
 * built, up to date. The window reads its lists from here, and adding or removing a friend goes
 * out through FriendPacketSender.
 */
using Communication;
using Engine;

namespace Lobby;

/// <summary>Keeps the three lists of the friends' window as the server tells of them: friends, requests and suggestions.</summary>
public sealed class FriendController : LobbyFeature, IHelpFromFriends
{
    private readonly MyFriendDataManager myFriendDataManager = new();
    private readonly RequestFriendDataManager requestFriendDataManager = new();
    private readonly SuggestFriendDataManager suggestFriendDataManager = new();
    private Lobby lobby = null!;
    private Node windowParent = null!;

    /// <summary>Built when it is first opened.</summary>
    private FriendPanel? friendPanel;

    /// <summary>The friends in the window have a button to be asked for help; ends with the window.</summary>
    public bool canUseAskFriendForHelpFunction { get; set; }

    /// <summary>None until the server has told.</summary>
    public bool? NeedFriendTutorial { get; set; }

    /// <summary>
    /// Once RcvSuggestData has made this false, nothing here sets it back.
    /// </summary>
    public bool CanGetMoreSuggest { get; private set; } = true;

    public List<MyFriendData> MyFriendDataList => myFriendDataManager.DataList;

    public List<SuggestData> SuggestFriendDataList => suggestFriendDataManager.DataList;

    /// <summary>Without those that have expired. Reading it sets the bar's red point.</summary>
    public List<RequestData> RequestFriendDataList
    {
        get
        {
            requestFriendDataManager.RemoveExpireData();
            XMain.instance?.lobby?.g_BottomBar?.SetFriendCountHintPoint(requestFriendDataManager.DataList.Count);
            return requestFriendDataManager.DataList;
        }
    }

    public bool CanAddFriend => MyFriendDataList.Count < MyFriendData.MAX_FRIEND_COUNT;

    public bool IsCanAskForHelpFirendExist => MyFriendDataList.Exists(friend => friend.canAskForHelp);

    /// <summary>All that the window needs where there is no lobby.</summary>
    public void Init(Node parent) => windowParent = parent;

    public override void Attach(Lobby lobby)
    {
        // Comes first, as Hear registers its handlers on this field.
        this.lobby = lobby;
        Init(lobby.functionPanel);
        lobby.Feature<BankruptFeature>().Friends = this;
        Hear(EMainCommand.FriendData, RcvFriendData);
        Hear(EMainCommand.FriendRequest, RcvRequestOrTutorialData);
        Hear(EMainCommand.SuggestData, RcvSuggestData);
        // A leading flag tells whether a player's record follows; without one, null is shown. If
        // the window has not been built, the message is left unread.
        Hear(
            EMainCommand.SearchedPlayer,
            data => friendPanel?.Suggestions.ShowSearched(data.Get_Bool() ? new(data) : null)
        );
        Hear(EMainCommand.FriendLogin, RcvFriendLogin);
        Hear(EMainCommand.FriendLogout, data => myFriendDataManager.SetFriendOffline(data.Get_String_含長度()));
        Hear(EMainCommand.RemoveFriend, data => myFriendDataManager.RemoveFriendData(data.Get_String()));
        // Asked only now that the handlers are in place. Until a message of kind 255 comes,
        // NeedFriendTutorial stays null.
        FriendPacketSender.AskIfNeedFriendTutorialFromServer();
    }

    public void OpenFriendsPanel() => (friendPanel ??= new(windowParent, this)).Open();

    public void OpenToAskForHelp()
    {
        // Set before opening, so that a window built by this very call already finds it.
        canUseAskFriendForHelpFunction = true;
        OpenFriendsPanel();
    }

    /// <summary>
    /// Changes no list here, unlike RemoveFriend; it only sends the request.
    /// </summary>
    public void AddFriend(string userID) => FriendPacketSender.SendAddFriendToServer(userID);

    public void RemoveFriend(string userID)
    {
        // Removed at once, without waiting for the server, so the Refresh below already shows the
        // list without this friend.
        myFriendDataManager.RemoveFriendData(userID);
        FriendPacketSender.SendRemoveFriendToServer(userID);
        Refresh();
    }

    public bool IsFriendByUserID(string userID) => myFriendDataManager.Find(userID) != null;

    /// <summary>
    /// The requests are read first, which drops expired ones before the window draws itself.
    /// </summary>
    public void Refresh()
    {
        _ = RequestFriendDataList; // sets the bar's red point
        friendPanel?.Refresh();
    }

    /// <summary>
    /// Expects a count in one byte, then that many entries. The list is filled before the method
    /// returns, which leaves the data just behind it, ready for a further list.
    /// </summary>
    private static List<T> ReadList<T>(封包解析 data, Func<封包解析, T> read) =>
        [.. Enumerable.Range(0, data.Get_Byte()).Select(_ => read(data))];

    /// <summary>
    /// Wraps a reader for the lobby: skips the first two bytes of the payload, refreshes after each
    /// message and reports it as handled.
    /// </summary>
    private void Hear(EMainCommand command, Action<封包解析> read) =>
        lobby.Hear(
            command,
            (ref payload) =>
            {
                read(new 封包解析(payload, 2));
                Refresh();
                return true;
            }
        );

    /// <summary>
    /// The first byte tells the kind: 0 brings a counted list, 1 a single friend's update. Other
    /// kinds change nothing.
    /// </summary>
    public void RcvFriendData(封包解析 data)
    {
        switch (data.Get_Byte())
        {
            case 0:
                myFriendDataManager.UpdateFriendData(ReadList(data, next => new MyFriendData(next)));
                break;
            case 1:
                myFriendDataManager.UpdateFriendData(new MyFriendData(data, isUpdate: true));
                break;
        }
    }

    /// <summary>
    /// Handles several kinds under one command, told apart by the first byte; unknown ones are
    /// passed over.
    /// </summary>
    public void RcvRequestOrTutorialData(封包解析 data)
    {
        switch (data.Get_Byte())
        {
            case 3:
                // Two counted lists lie back to back, invitations first. They have to be read in
                // this order, since the second begins where the first ends.
                requestFriendDataManager.InitDatas([
                    .. ReadList(data, RequestData.ReadInvite),
                    .. ReadList(data, RequestData.ReadTyped),
                ]);
                break;
            case 5:
                // Arguments are evaluated from left to right, so the first six bytes are the key
                // and the next six the money.
                ParseCollectGiftData(data.Get_Long(6), data.Get_Long(6));
                break;
            case 6:
                requestFriendDataManager.UpdateData(RequestData.ReadUpdate(data));
                break;
            case 7:
                requestFriendDataManager.AddData(RequestData.ReadTyped(data));
                break;
            case 8:
                requestFriendDataManager.RemoveDataByUserID(data.Get_String());
                break;
            case 255:
                NeedFriendTutorial = data.Get_Bool();
                break;
        }
    }

    /// <summary>
    /// Takes the collected gift off the requests by its key, then plays the coins, with a different
    /// source during a tournament game. The promised money is redeemed by the callback given to the
    /// coin show.
    /// </summary>
    private void ParseCollectGiftData(long key, long money)
    {
        requestFriendDataManager.RemoveDataByKey(key);
        var from = Game251.Game251Main.IsInTournamentGame
            ? CoinInjectionMgr.ECoinInjection.LevelUp_Tournament
            : CoinInjectionMgr.ECoinInjection.Gift;
        lobby.CoinInjectionMgr?.play(from, onTouch: BasicInfo.PromiseUpTo(money).Redeem);
        XMain.instance!.loadingMgr.EndWaitForServer();
    }

    public void RcvSuggestData(封包解析 data)
    {
        switch (data.Get_Byte())
        {
            case 0:
                var count = 0;
                // This list has no count and is read until the bytes run out. Players already
                // known are updated in place and only new ones are added, but count includes both.
                for (; data.HasNextByte; count++)
                    if (new SuggestData(data) is var next && !suggestFriendDataManager.TryFindAndUpdateData(next))
                        SuggestFriendDataList.Add(next);
                // A message with fewer entries than expected means there are no more to fetch, and
                // a full list has no room for them. Either ends the asking.
                CanGetMoreSuggest &= count >= SuggestData.expectGetSuggestCount && !suggestFriendDataManager.IsDataFull;
                break;
            case 1:
                suggestFriendDataManager.TryFindAndUpdateData(new(data, isUpdate: true));
                break;
        }
    }

    private void RcvFriendLogin(封包解析 data)
    {
        // The id is read before the name, as they lie in the message.
        var (id, name) = (data.Get_String_含長度(), data.Get_String_含長度());
        Log.Info("FreindLogin_" + id + "_" + name);
        // The friend is set online first, whatever the name; the notice then needs both a true
        // result and a name that isn't empty.
        if (myFriendDataManager.SetFriendOnline(id, name) && name != "")
            lobby.g_NotifyPanel?.AddFriendNotify(name);
    }
}
