/*
 * Draws one mission of the day as a card in a cell of DailyMission's list, coloured by ToneOf,
 * with a picture, its text, its progress and its points.
 */
using Engine;
using Utility;

namespace Lobby;

/// <summary>One mission of the day in its list.</summary>
public static class DailyItem
{
    internal static void Build(Node cell, DailyItemData mission)
    {
        var row = cell.AddCard(0, 0, 500, 100, ToneOf(mission)).Node;
        // A mission tied to one game shows that game's logo. The others take the picture numbered
        // one above their type, so the type with value 0 gets icon_01.
        if (mission.g_iIconType == DailyMissionType.PlayInSpecificGameHall)
            AtlasRegisterManager.RegisterGameLogoAtlas(
                mission.g_iGameNumber,
                false,
                row.AddSprite("", -194, 0, 88, 80)
            );
        else
            row.AddSprite($"icon_0{(int)mission.g_iIconType + 1}", -194, 0, atlas: Mission.Art);
        row.AddLabel(mission.g_stContent, -142, 18, 22, TextStyle.Outlined, 296, Align.Left);
        new ProgressBar(row, 4, -19, 296, 28).Show(mission.currentProgressValue, mission.targetValue);
        // SetProgress has already raised a finished mission's progress to its target, so the bar
        // above is full; the mark replaces the points.
        if (mission.g_bIsComplete)
        {
            row.AddSprite("done", 198, 0, 80, 80, Mission.Art);
            return;
        }
        row.AddSprite("point", 198, 12, 52, 52, Mission.Art);
        row.AddLabel($"X{mission.g_iAward}", 198, -24, 22, TextStyle.Amount);
    }

    /// <summary>The more points, the warmer.</summary>
    private static Tone ToneOf(DailyItemData mission) =>
        mission.g_bIsComplete ? Tone.Gold
        : mission.g_iAward <= 10 ? Tone.Blue
        : mission.g_iAward <= 15 ? Tone.Violet
        : Tone.Red;
}
