/*
 * Shows one reward of the coin flip as a piggy bank with its multiplier on a tag below. The
 * constructor leaves light and badge as they are built, so SetStandBy has to run before the bank
 * is shown for a new bonus. SetCollectState then turns the number of coins into colour, count and
 * size. Both methods scale the same Node, starting from fixed sizes and not from its present one.
 */
using Engine;
using Games.Kit;

namespace Game222;

/// <summary>The piggy bank of one reward, with the number of coins that it has got.</summary>
public sealed class BgReward
{
    private readonly Sprite bank;
    private readonly Node light;
    private readonly Node badge;
    private readonly Label num;

    public BgReward(SlotScene kit, Node parent, int rewardType, float x, float y)
    {
        var (sprite, ornament) = rewardType switch
        {
            8 => ("bank_silver", "bow"),
            9 => ("bank_gold", "crown"),
            _ => ("bank", null),
        };
        Node = parent.AddNode($"Reward{rewardType}", x, y);
        light = Node.AddRays(0, 0, 250, "#ffe090");
        bank = Node.AddSprite(sprite, 0, 0, 108, 108, kit.Bundle);
        if (ornament != null)
            bank.Node.AddSprite(ornament, 24, 40, 54, 54, kit.Bundle);
        var tag = Node.AddSprite("field", 0, -66, 110, 44, kit.Bundle).Node;
        kit.AddNumber(tag, 0, 0, 34).SetNumber($"x{GameData.GetBonusRewardMagin(rewardType)}");
        badge = Node.AddSprite("coin_00", -8, -4, 56, 56).Node;
        num = badge.AddLabel("", 0, 0, 32, TextStyle.Outlined);
    }

    public Node Node { get; }

    /// <param name="isAtStake">The coins are being flipped for it.</param>
    public void SetStandBy(bool isAtStake)
    {
        (bank.Color, badge.Active, light.Active) = (Color.White, false, isAtStake);
        if (isAtStake)
            Swell(1, 1.16f);
    }

    public void SetCollectState(int coins)
    {
        (light.Active, badge.Active, num.Text) = (false, coins > 0, $"{coins}");
        bank.Color = coins > 0 ? Color.White : Color.FromHex("#70586a");
        // Either way it ends at normal size: a bank with coins pops from 1.4, an empty one sinks
        // back from the 1.16 that SetStandBy left.
        Swell(coins > 0 ? 1.4f : 1.16f, 1);
    }

    private void Swell(float from, float to) =>
        Tween.Value(from, to, 0.35f, size => Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(bank);
}
