/*
 * Stands in for the server of a gift event, whose look and identity come from the Skin that must
 * be set before the start. Every request gets one reply, made from the fields that the slider and
 * the column edit. Replies change none of these fields, so opening a gift lowers no count until a
 * tester does it by hand.
 */
namespace Lobby.GiftSets;

/// <summary>Answers a gift event's page from values that are set here.</summary>
public sealed class GiftTester : EventTester
{
    private int progressPercent = 100;
    private int hasGiftStockingCount = 2;
    private int canOpenGiftCount = 2;
    private int nextGiftCount = 1;
    private int giftPrize = 25_000;
    private long playerMoney = 1_000_000;

    public GiftSkin Skin { get; set; } = null!;

    public (int Number, int Prize)[] openedGifts { get; set; } = [(3, 1500)];

    protected override void OnStart()
    {
        Connect(new GiftPacketParser(Skin), Skin.Collector, Answer);
        packetParse.OnChangeSceneOfInGame(Game);
        OpenPage(Skin.Id);
        Gui.On(Node, gui => progressPercent = DrawProgress(gui, progressPercent, 100, SendTestCollectorData));
        GuiColumn.On(Node, nameof(GiftTester), Draw, x: 0, y: 400);
    }

    private void SendTestCollectorData() => Reply(GiftMessages.Progress(Skin.Id, progressPercent));

    /// <summary>
    /// Opening and collecting are answered whatever the progress. Any other action asks for the
    /// state, which is Ready at exactly 100, the slider's upper end, and Filling below it. The
    /// money is sent as typed, without adding the prize: 1,000,000 stays 1,000,000 after a gift of
    /// 25,000.
    /// </summary>
    private void Answer(byte[] request) =>
        Reply(
            (EGiftAction)request[3] switch
            {
                EGiftAction.Open => GiftMessages.Opened(Skin.Id, request[4], giftPrize),
                EGiftAction.Collect => GiftMessages.Collected(Skin.Id, playerMoney),
                _ when progressPercent == 100 => GiftMessages.Ready(
                    Skin.Id,
                    hasGiftStockingCount,
                    canOpenGiftCount,
                    openedGifts
                ),
                _ => GiftMessages.Filling(Skin.Id, hasGiftStockingCount, progressPercent, nextGiftCount),
            }
        );

    private void Draw(GuiColumn column)
    {
        hasGiftStockingCount = column.Number("Sets", hasGiftStockingCount);
        canOpenGiftCount = column.Number("May open", canOpenGiftCount);
        nextGiftCount = column.Number("Next count", nextGiftCount);
        giftPrize = column.Number("Prize", giftPrize);
        playerMoney = column.Number("Money", playerMoney);
        column.Button("Open page", () => OpenPage(Skin.Id));
        column.Button("End of a spin", packetParse.OnGameScoreRunEndCall);
    }
}
