using Engine;

namespace Lobby;

/// <summary>
/// The cards of other players, left of the hall. Pulling the hall past its end or pressing the divider adds a column, each
/// time after a second of loading; a full strip starts over with other players.
/// </summary>
public sealed class LobbyFollow : Component
{
    public const int DivideWidth = 44;

    private const string Art = FriendPanel.Art;
    private const int m_iShowMaxCount = 15;
    private const int CardsInColumn = 3;
    private const float m_fLoadTimeMax = 1;
    private const float m_fAddDragRefresh = 150;
    private const int m_iIntervalColumnWithDivide = 6;
    private const int LoadWidth = 90;
    private const float m_fChangeTime = 0.3f;

    private static readonly string[] ArrowFrames =
    [
        .. Enumerable.Range(1, 4).Select(frame => $"game_divide_player_arrow_{frame}"),
    ];

    private readonly List<LobbyFollowPlayerData> m_listLobbyFollowPlayerData = [];
    private readonly List<LobbyFollowItem> cards = [];
    private Sprite[] arrows = [];
    private Node m_goLoad = null!;
    private Action onResized = () => { };
    private float m_fLoadTimeCount;
    private float arrowTime;
    private bool m_bIsRefreshColumn;
    private bool m_bIsNeedCloseAllColumn;

    /// <summary>After a start-over the players are placed all at once.</summary>
    private bool m_bIsCanShowAllData;

    /// <summary>False from a pull that has counted, or any drag while loading, until the player lets go.</summary>
    private bool m_bIsDragOver = true;

    public bool IsLoading { get; private set; }

    /// <summary>From a press on the divider until its cards are there: the hall moves aside to show them.</summary>
    public bool IsCalledFor { get; private set; }

    /// <summary>Cards that have been given a player since the last start-over.</summary>
    public int ShownCount { get; private set; }

    public int Width => ColumnsEnd + (IsLoading ? LoadWidth : 0);

    private static FollowMgr Server => XMain.instance!.lobby!.Feature<FollowMgr>();

    private int ColumnsInUse => (ShownCount + CardsInColumn - 1) / CardsInColumn;

    private int ColumnsEnd =>
        DivideWidth + (ColumnsInUse > 0 ? m_iIntervalColumnWithDivide : 0) + ColumnsInUse * LobbyFollowItem.Width;

    /// <param name="x">Its right end.</param>
    public static LobbyFollow Build(Node games, float x) => games.AddNode("Follow", x).Add<LobbyFollow>();

    /// <summary>The hall is shown.</summary>
    public void Init(Action onResized)
    {
        this.onResized = onResized;
        var divider = Node.AddSprite("divider", -DivideWidth / 2, 0, atlas: Art).Node;
        divider.Add<DragScroll>();
        divider.Add<Button>(button => button.HoverScale = 1).Click.Add(onBtnDivideClick);
        arrows = [.. ((int[])[170, -170]).Select(y => divider.AddSprite(ArrowFrames[0], 0, y, atlas: Art))];
        m_goLoad = Node.AddSprite("sign_refresh", 0, 0, 52, 52).Node.Turning(1);
        Server.Strip = this;
        SendRequestPlayerData();
    }

    public void RecvPlayerData(IEnumerable<LobbyFollowPlayerData> players)
    {
        var held = m_listLobbyFollowPlayerData;
        foreach (var player in players)
        {
            var place = held.FindIndex(known => known.UserID == player.UserID);
            if (place >= 0)
                held[place] = player;
            else if (held.Count < m_iShowMaxCount)
                held.Add(player);
        }
        m_bIsRefreshColumn = true;
    }

    /// <summary>Shows what has changed about the players who have a card.</summary>
    public void OnAutoUpdate()
    {
        for (var i = 0; i < ShownCount; i++)
            cards[i].Show(m_listLobbyFollowPlayerData[i]);
    }

    /// <param name="x">How far the hall has been pulled from where the divider is just out of sight.</param>
    public void onScrollViewMomentDrag(float x)
    {
        if (IsLoading)
            m_bIsDragOver = false;
        else if (m_bIsDragOver && x >= Width + m_fAddDragRefresh)
        {
            m_bIsDragOver = false;
            SendRequestOrRefreshDisplay();
        }
    }

    public void onScrollViewDragFinish() => m_bIsDragOver = true;

    protected override void OnUpdate()
    {
        if (arrows.Length == 0)
            return;
        if (IsLoading && (m_fLoadTimeCount += Time.Delta) > m_fLoadTimeMax)
            EndLoading();
        arrowTime = (arrowTime + Time.Delta) % (m_fChangeTime * ArrowFrames.Length);
        foreach (var arrow in arrows)
            arrow.SpriteName = ArrowFrames[(int)(arrowTime / m_fChangeTime) % ArrowFrames.Length];
    }

    private void onBtnDivideClick()
    {
        if (IsLoading)
            return;
        IsCalledFor = true;
        SendRequestOrRefreshDisplay();
        ClickSound.Play();
    }

    private void SendRequestOrRefreshDisplay()
    {
        if (ShownCount >= m_iShowMaxCount)
        {
            SendRequestPlayerData();
            m_listLobbyFollowPlayerData.Clear();
            (ShownCount, m_bIsCanShowAllData, m_bIsNeedCloseAllColumn) = (0, true, true);
        }
        else if (m_bIsCanShowAllData || m_listLobbyFollowPlayerData.Count <= ColumnsInUse * CardsInColumn)
            SendRequestPlayerData();
        else
        {
            m_bIsRefreshColumn = true;
            BeginLoading();
        }
    }

    private void SendRequestPlayerData()
    {
        Server.sendLobbyFollowRequestPlayerData();
        BeginLoading();
    }

    private void BeginLoading()
    {
        (m_fLoadTimeCount, IsLoading, m_goLoad.Active) = (0, true, true);
        m_goLoad.LocalPosition = new(-ColumnsEnd - LoadWidth / 2, 0, 0);
        onResized();
    }

    private void EndLoading()
    {
        IsLoading = m_goLoad.Active = false;
        if (m_bIsNeedCloseAllColumn)
            cards.ForEach(card => card.Close());
        if (m_bIsRefreshColumn)
            RefreshColumnDisplay();
        m_bIsNeedCloseAllColumn = m_bIsRefreshColumn = false;
        onResized();
        IsCalledFor = false;
    }

    /// <summary>Fills the last column up, or the next one when that is full.</summary>
    private void RefreshColumnDisplay()
    {
        var room = m_bIsCanShowAllData ? m_iShowMaxCount : (ShownCount / CardsInColumn + 1) * CardsInColumn;
        for (; ShownCount < Math.Min(room, m_listLobbyFollowPlayerData.Count); ShownCount++)
        {
            if (cards.Count == ShownCount)
                AddCard();
            cards[ShownCount].Show(m_listLobbyFollowPlayerData[ShownCount]);
        }
    }

    private void AddCard()
    {
        var (column, row) = Math.DivRem(cards.Count, CardsInColumn);
        var x = -DivideWidth - m_iIntervalColumnWithDivide - (column + 0.5f) * LobbyFollowItem.Width;
        var tone = (Tone)((column + row * 2) % 4);
        cards.Add(new(Node, x, (1 - row) * LobbyFollowItem.Height, tone, onOpenPlayerInfo));
    }

    private void onOpenPlayerInfo(string queryName)
    {
        if (IsLoading)
            return;
        XMain.instance!.lobby!.OpenPlayerInfo(queryName);
        ClickSound.Play();
    }
}
