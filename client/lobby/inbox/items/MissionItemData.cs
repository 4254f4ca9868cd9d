/*
 * Makes an inbox entry of a mission's gift: GenerateData first settles whether the gift is of one
 * game or of the day, and the title, the texts and the row's layout follow from that.
 */
using Utility;

namespace Lobby.Inbox;

/// <summary>The coins of a mission: of the day's, or of one game's.</summary>
public sealed class MissionItemData : ItemData
{
    private const int DailyTitle = 520048;
    private const int GameTitle = 520108;

    public override UIArranger viewArranger => IsOfGame ? UIArranger.GameMission : UIArranger.General;

    private bool IsOfGame => giftId == EGiftIndex.GameMission;

    public override void GenerateData()
    {
        base.GenerateData();
        // Must come before the title is chosen, since IsOfGame reads giftId.
        if (gameId >= 1)
            giftId = EGiftIndex.GameMission;
        title = ZibUtility.GetSystemMsg(IsOfGame ? GameTitle : DailyTitle);
        SetContent();
    }

    protected override string ReadSystemTxt(int code) =>
        IsOfGame ? ZibUtility.GetMissionText(code) : base.ReadSystemTxt(code);
}
