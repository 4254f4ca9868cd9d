using Engine;
using Games.Kit;

namespace Game24;

/// <summary>
/// What the games of a bounty have won so far. It hangs in the place of the sign of free games, which a bounty never gives.
/// </summary>
public sealed class BountySum
{
    private readonly SlotScene kit;
    private readonly Node sign;
    private readonly AbstractSpriteNumber amount;

    public BountySum(SlotScene kit, float x, float y)
    {
        this.kit = kit;
        sign = SlotScene.AddRibbon(kit.Front, x, y, 250).Node;
        sign.AddLabel("大獎勵局共贏得", 0, 44, 20, TextStyle.Outlined, 230);
        amount = kit.AddNumber(sign.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 190).Node, 0, 2, 44);
        sign.Active = false;
    }

    public long Win => (long)Points * kit.Panel.OneBetValue;

    private static string KeptPoints => "Game24BountyPoints" + Lobby.BasicInfo.UserID;

    /// <summary>Kept, since a bounty outlasts the program.</summary>
    private static int Points
    {
        get => Preferences.GetInt(KeptPoints);
        set => Preferences.SetInt(KeptPoints, value);
    }

    public void Clear() => Points = 0;

    public void Add(int points)
    {
        Points += points;
        Show(true);
        if (points > 0)
            Tween.Value(1.3f, 1, 0.4f, size => sign.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(amount);
    }

    public void Show(bool isShown)
    {
        sign.Active = isShown;
        amount.SetNumber(Win);
    }
}
