/*
 * Shows one reward in a prize window that is reused for every cell. showRewardHint hands Fill to
 * the window, which calls it with the node to draw into, and its routine lasts until the player
 * confirms. The window is not closed here at that point: the page calls close after it has claimed
 * the reward and added any coins, and again when it shows a new board.
 */
using System.Collections;
using Engine;
using static Lobby.CandyLand.CandyLandViewData;
using static Lobby.CandyLand.GameRoot;

namespace Lobby.CandyLand;

/// <summary>The window that names the reward of a cell.</summary>
internal sealed class HintMgr(Node parent, string art)
{
    private readonly PrizeWindow window = new(parent, "恭喜獲得", Tone.Violet, "好耶");

    /// <summary>Until the player has confirmed.</summary>
    public IEnumerator showRewardHint(RewardData reward) => window.Offer(content => Fill(content, reward));

    public void close() => window.Close();

    private void Fill(Node content, RewardData reward)
    {
        var quantity = reward.lQuantity;
        switch (reward.eRewardItem)
        {
            case ERewardType.FreeSpinReward:
                content.AddReward("prize_slots", 0, 96, 190);
                content.AddSprite("word_free games", 0, -36, atlas: Parts);
                content.AddLabel($"{quantity:N0}", 0, -104, 60, TextStyle.Amount);
                break;
            case ERewardType.CoinReward:
                content.AddReward("prize_coins", 0, 96, 200);
                content.AddSprite("word_coins", 0, -36, atlas: Parts);
                _ = new Amount(content, 0, -104, 54, 520) { Value = quantity };
                break;
            case ERewardType.PumpkinTurn:
                content.AddReward("pumpkin", 0, 80, 220, art);
                // The quantity is part of the sprite's name: 3 asks for "3_turn". Each quantity
                // that the server can send therefore needs its own picture in the shared bundle,
                // here and in the two cases below.
                content.AddSprite($"{quantity}_turn", 0, -84, atlas: Parts);
                break;
            case ERewardType.PumpkinExtraSpin:
                content.AddReward("pumpkin", 0, 96, 190, art);
                content.AddSprite("word_free games", 0, -36, atlas: Parts);
                content.AddSprite($"{quantity}_free_spins", 0, -104, atlas: Parts);
                break;
            case ERewardType.Pinata50PercentOff or ERewardType.Pinata20PercentOff:
                // The kind of reward picks the discount picture, while the quantity picks the
                // picture below it.
                content.AddReward(
                    reward.eRewardItem == ERewardType.Pinata50PercentOff ? "dis_50" : "dis_20",
                    0,
                    76,
                    240,
                    Parts
                );
                content.AddSprite($"{quantity}", 0, -98, atlas: Parts);
                break;
        }
    }
}
