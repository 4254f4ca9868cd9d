/*
 * Draws one station of the railway and switches its lock, marks and gift to suit its status. Build
 * makes a station in its present state; Stamp and UnLock are coroutines that GameQuestMgr runs in
 * turn, first on the finished station and then, after the train's ride, on the next one. The gift
 * opens a small panel with the reward, which closes again by itself, and opening one closes those
 * of the neighbouring stations.
 */
using System.Collections;
using Engine;
using Utility;

namespace Lobby.GameQuest;

/// <summary>One station: its game, which leads there while it is the current one, and a gift that tells its reward.</summary>
public sealed class GameQuestItem : Component
{
    private const string Art = GameQuestScene.Art;
    private const int LogoY = 22;
    private const float ContentSeconds = 5;

    private GameQuestData game = null!;
    private Sprite m_spGame = null!;
    private Node m_spLock = null!;
    private Node m_goDone = null!;
    private Node m_goGift = null!;
    private Node m_goContent = null!;

    /// <summary>Shown at the current station.</summary>
    private Node m_goPlaying = null!;

    public static GameQuestItem Build(Node place, GameQuestDataSet stage, int station, Action<int> goToGame) =>
        place.Add<GameQuestItem>(item =>
        {
            // The order counts: BuildParts reads the game, and Show switches nodes that BuildParts
            // has made.
            item.game = stage.gameQuestDatas[station];
            item.BuildParts(station, goToGame);
            item.Show(stage.StatusOf(station));
            // the next game is in sight: still grey, but without its lock
            item.m_spLock.Active &= station != stage.Station + 1;
        });

    public IEnumerator Stamp()
    {
        Show(EMissionStatus.Completed);
        // Show has just switched the mark on; hiding it for 0.3 seconds lets it appear after the
        // lock and gift have gone. The second at the end leaves it in view before the caller moves
        // the train.
        m_goDone.Active = false;
        yield return Wait.Seconds(0.3f);
        m_goDone.Active = true;
        yield return Wait.Seconds(1);
    }

    public IEnumerator UnLock()
    {
        // Build hides the lock of the next station, so it must come back before it can be seen to
        // shake.
        m_spLock.Active = true;
        // The lock swings up to 14 degrees to either side and grows from 1 to about 1.7 times its
        // size, until Show hides it.
        for (var time = 0f; time < 0.7f; time += Time.Delta)
        {
            (m_spLock.LocalAngle, m_spLock.LocalScale) = (MathF.Sin(time * 40) * 14, new(1 + time, 1 + time, 1));
            yield return null;
        }
        Show(EMissionStatus.Doing);
        // A big reward opens its panel unasked, two seconds after the unlocking.
        if (game.IsBigReward)
            Later(2, ShowContent);
    }

    /// <summary>
    /// Sets the parts from the status alone, so it works from whatever state came before. The gift
    /// stays in view until the station is completed.
    /// </summary>
    private void Show(EMissionStatus status)
    {
        m_spGame.Color = Color.FromHex(status == EMissionStatus.Lock ? "#e6e2f2" : "#ffffff");
        (m_spLock.Active, m_goPlaying.Active) = (status == EMissionStatus.Lock, status == EMissionStatus.Doing);
        (m_goDone.Active, m_goGift.Active) = (status == EMissionStatus.Completed, status != EMissionStatus.Completed);
    }

    /// <summary>One gift tells of itself at a time.</summary>
    private void ShowContent()
    {
        // Read before the loop, which hides this station's panel as well; otherwise a second press
        // on the gift would open the panel again instead of closing it.
        var wasShown = m_goContent.Active;
        foreach (var station in Node.Parent!.GetBelow<GameQuestItem>())
            station.HideContent();
        m_goContent.Active = !wasShown;
        Later(ContentSeconds, HideContent);
    }

    private void HideContent()
    {
        // A timer left over from an earlier opening would cut the next one short: opened at 0 s,
        // closed at 2 s and reopened at 3 s, the panel would vanish too soon.
        CancelLater(HideContent);
        m_goContent.Active = false;
    }

    private void BuildParts(int station, Action<int> goToGame)
    {
        // Three house pictures take turns, so index 4 uses station_1, while its label counts from
        // one and reads 5.
        var house = Node.AddSprite($"station_{station % 3}", 0, -8, atlas: Art).Node;
        house.AddLabel($"{station + 1}", 0, 174, 28, TextStyle.Title);
        m_spGame = Node.AddSprite("", 0, LogoY, 216, 194);
        AtlasRegisterManager.RegisterGameLogoAtlas(game.iGameID, false, m_spGame);
        m_spLock = Node.AddSprite("icon_lock", 88, LogoY + 74, 56, 56).Node;
        m_goDone = Node.AddSprite("done", 0, LogoY, 130, 130, Mission.Art).Node.SpringingUp();
        m_goPlaying = Node.AddNode("Playing", 0, LogoY).SpringingUp();
        m_goPlaying.AddGlints(0, 0, 260, 240, 6);
        var go = m_goPlaying.AddSprite("focus_rim", 0, 0, 244, 222, TutorialScene.Art).Breathing(0.4f, 0.7f).Node;
        go.Name = "CurrentStation";
        // its words invite to a press, too
        var arrow = m_goPlaying.AddSprite("playing", -196, 50, atlas: Art).Node.Bobbing(10, 0.6f);
        foreach (var part in (Node[])[go, arrow])
            part.Add<Button>().Click.Add(() => goToGame(game.iGameID));

        var gift = Node.AddSprite(
            game.IsBigReward ? "gift2" : "gift1",
            206,
            game.IsBigReward ? -162 : -176,
            game.IsBigReward ? 128 : 96,
            game.IsBigReward ? 128 : 96,
            GameQuestBarMgr.Art
        );
        m_goGift = gift.Node.Swaying(3, 0.5f);
        m_goGift.Add<Button>().Click.Add(ShowContent);
        // The panel is 66 high for coins alone and 104 with a line for spins; the amount then
        // moves up by 20 to make room.
        m_goContent = Node.AddSprite("panel_dark", 236, -56, 220, game.ExtraSpin == 0 ? 66 : 104).Node.SpringingUp();
        m_goContent.Active = false;
        new Amount(m_goContent, 0, game.ExtraSpin == 0 ? 0 : 20, 26, 196).Value = game.lGameClearCoin;
        if (game.ExtraSpin != 0)
            m_goContent.AddLabel($"免費旋轉 {game.ExtraSpin} 次", 0, -20, 22, TextStyle.Outlined);
    }
}
