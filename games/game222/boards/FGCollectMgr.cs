/*
 * Shows how many coins the free games have brought and which goals are reached. ResetText must
 * begin each set of free games; AddNumber then adds the coins of a round and runs the number up.
 * Both end in Show, which writes the number and lights the goals, so a goal lights up at the
 * moment the running number reaches it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game222;

/// <summary>The great piggy bank that counts the coins of the free games, and above it what they bring.</summary>
public sealed class FGCollectMgr
{
    private const float X = -522;
    private const float ChargeSeconds = 0.35f;
    private const float RunSeconds = 0.4f;

    private readonly Sprite bank;
    private readonly AbstractSpriteNumber number;
    private readonly Sprite[] goals;
    /// <summary>
    /// The full count, already raised while the number on the bank is still running up to it.
    /// </summary>
    private int origValue;

    public FGCollectMgr(SlotScene kit, World world)
    {
        world.Ground.Add<Lobby.TakenCorner>();
        world.Ground.AddLight("glow", X, 110, 340).Breathing(0.5f, 1.2f);
        bank = world.Ground.AddSprite("bank", X, 104, atlas: kit.Bundle);
        number = kit.AddNumber(bank.Node, -6, -16, 84);
        goals = [.. GameData.CoinGoals.Select(AddGoal)];

        Sprite AddGoal(int coins, int index)
        {
            var sign = world.Ground.AddSprite("ribbon", X, 268 + index * 92, 226, 84, kit.Bundle);
            kit.AddNumber(sign.Node, -60, 0, 46).SetNumber($"{coins}");
            // With two boards at first and four at most, the first two goals open a board (2 and 3
            // are below 4), and the third brings only a wild reel.
            var opensBoard = GameData.FG_StartBoard_Count + index < GameData.MostBoards;
            var text = (opensBoard ? "增加盤面\n" : "") + $"第 {GameData.FirstWildReel + index + 1} 輪百搭";
            sign.Node.AddLabel(text, 32, 0, 19, TextStyle.Outlined, 120).SetSize(120, 58);
            return sign;
        }
    }

    /// <summary>Where the coins drop in, on the canvas.</summary>
    public Vector3 Slot => bank.Node.ToWorld(new Vector3(0, 50, 0));

    public void ResetText() => Show(origValue = 0);

    /// <summary>The bank swells, and its number runs up; a single coin is counted at once.</summary>
    public IEnumerator AddNumber(int coins)
    {
        // From 7, one coin runs from 8 to 8 and so shows 8 at once, while three coins run from 7
        // to 10.
        var from = coins == 1 ? origValue + 1 : origValue;
        origValue += coins;
        var run = Tween
            .Value(1.25f, 1, ChargeSeconds, size => bank.Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBounce)
            .Then(from, origValue, RunSeconds, value => Show((int)value))
            .Bind(bank);
        // The tween has started by now; the caller waits only for its end.
        return Wait.While(() => !run.Done);
    }

    private void Show(int coins)
    {
        number.SetNumber($"{coins}");
        // Goals not yet reached are darkened, which also resets them when the count goes back to
        // 0.
        for (var i = 0; i < goals.Length; i++)
            goals[i].Color = coins >= GameData.CoinGoals[i] ? Color.White : Color.FromHex("#585078");
    }
}
