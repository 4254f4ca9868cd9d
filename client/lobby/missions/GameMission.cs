/*
 * Shows the missions of the games as columns, one for each chain, from top to bottom in the order
 * they follow each other. Show cuts the flat list into chains, picks and orders them, and sizes
 * the cells; the list then calls BuildChain for a column, which calls BuildItem for each mission.
 * A tap on a mission's button passes its number to goToGame.
 */
using Engine;
using Utility;

namespace Lobby;

/// <summary>The page of the games' missions: a column for each chain, two side by side.</summary>
internal sealed class GameMission(Node page, Action<int> goToGame)
{
    private const int ItemHeight = 175;
    /// <summary>
    /// Leaves 25 between two cards, where the arrow to the next mission stands.
    /// </summary>
    private const int ItemStep = 200;

    private readonly ScrollList list = new(page, -14, -42, 1004, 440, "目前沒有遊戲任務，明天再來看看吧！");

    /// <summary>A chain ends with a mission that has no next one; what follows the last end is left out.</summary>
    public static List<GameItemData[]> SeparateDataIntoGroups(IEnumerable<GameItemData> missions)
    {
        // Relies on the missions of a chain arriving together and in order: next numbers 2, 3, 0,
        // 5, 0 give a chain of three and one of two.
        List<GameItemData[]> chains = [];
        List<GameItemData> chain = [];
        foreach (var mission in missions)
        {
            chain.Add(mission);
            if (mission.nextMissionNumber != 0)
                continue;
            // A copy, because the working list is emptied for the next chain.
            chains.Add([.. chain]);
            chain.Clear();
        }
        return chains;
    }

    /// <summary>Chains with a time limit stand first, the latest foremost, and only once they are under way.</summary>
    public void Show(IReadOnlyList<GameItemData> missions, bool hidesGo)
    {
        var chains = SeparateDataIntoGroups(missions);
        var byLimit = chains.ToLookup(chain => chain.Any(mission => mission.withTimeLimit));
        List<GameItemData?[]> shown =
        [
            .. byLimit[true].Where(chain => chain[^1].isComplete || chain.Any(item => item.isProgressing)).Reverse(),
            .. byLimit[false],
        ];
        // An odd count gets a column of nulls beside the last chain, which BuildChain draws as
        // faded rows.
        if (shown.Count % 2 == 1)
            shown.Add(new GameItemData?[chains[^1].Length]);
        // All cells are as high as the longest chain needs; without any chain the height is 0
        // instead of an exception from Max.
        var height = ItemStep * shown.Select(chain => chain.Length).DefaultIfEmpty().Max();
        list.Fill(shown, height, (cell, chain) => BuildChain(cell, chain, height / 2, hidesGo), columns: 2);
    }

    private void BuildChain(Node cell, GameItemData?[] chain, int top, bool hidesGo)
    {
        for (var i = 0; i < chain.Length; i++)
        {
            // Counted from the cell's middle. Three missions make a height of 600 and a top of
            // 300, so the cards' centres lie at 207, 7 and -193. A shorter chain starts at the
            // same top and leaves the rest bare.
            var y = top - 6 - ItemHeight / 2 - i * ItemStep;
            if (chain[i] is { } mission)
                BuildItem(
                    cell.AddCard(0, y, 492, ItemHeight, mission.withTimeLimit ? Tone.Red : Tone.Blue).Node,
                    mission,
                    hidesGo
                );
            else
                cell.AddRow(492, ItemHeight, y: y).Alpha = 0.4f;
        }
    }

    private void BuildItem(Node card, GameItemData mission, bool hidesGo)
    {
        card.Name = "GameMissionItem";
        AtlasRegisterManager.RegisterGameLogoAtlas(mission.g_iGameNumber, false, card.AddSprite("", -154, 0, 156, 141));
        card.AddLabel(mission.g_stTitle, -68, 54, 26, TextStyle.Gold, 170, Align.Left);
        card.AddLabel(mission.g_stContent, -68, 20, 21, TextStyle.Outlined, 290, Align.Left);
        new ProgressBar(card, 78, -13, 296, 28).Show(mission.currentProgressValue, mission.targetValue);
        card.AddSprite("icon_gift", -50, -51, 38, 38);
        card.AddLabel(ZibUtility.GetNumberWithComma(mission.g_lAward), -26, -51, 26, TextStyle.Amount, 130, Align.Left);
        if (mission.withTimeLimit)
            card.AddSprite("today", 172, 56, atlas: Mission.Art);
        if (mission.g_bCanPressBtnGo && !hidesGo)
            card.AddTextButton("green", "前往", 168, -52, () => goToGame(mission.g_iMissionNumber), 124, 52);
        // Only a mission under way stays unveiled. Completion is asked first, so a finished
        // mission shows its mark and never the lock.
        if (mission.isComplete || !mission.isProgressing)
        {
            card.AddSprite("veil", 0, 0, 480, ItemHeight - 12, Mission.Art);
            if (mission.isComplete)
                card.AddSprite("done", -154, 0, atlas: Mission.Art);
            else
                card.AddSprite("icon_lock", -154, 0, 84, 84);
        }
        if (mission.nextMissionNumber != 0)
            card.AddSprite("arrow", 0, -ItemStep / 2 + 4, atlas: Mission.Art);
    }
}
