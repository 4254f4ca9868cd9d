/*
 * Hangs one card on a page of the shop, with its picture under foil, its price and the buttons to
 * buy it or read its rules. The constructor builds everything but leaves the price blank; ShowCost
 * fills it in and has to be called again whenever the stake or the player's money changes.
 */
using Engine;
using Games.Kit;
using Lobby;
using Utility;

namespace Game79;

/// <summary>A card that hangs on the board, with its price and its buttons.</summary>
public sealed class SelectCardItem
{
    private const float PegsY = 190;

    private const float Scale = 0.5f;

    private readonly Label price;
    private readonly Button m_btnBuy;

    public SelectCardItem(
        Node page,
        float x,
        ScratchCardData card,
        Action<ScratchCardData> buy,
        Action<ScratchCardData> info
    )
    {
        Card = card;
        var node = page.AddNode($"Card{card.iClientTypeNum}", x);
        // The node sits at the height of the pegs, so that the card swings from there and not
        // about its middle. The last value depends on x, which keeps two neighbours from swaying
        // in step.
        var hanging = node.AddNode("Hanging", 0, PegsY).Swaying(1.2f, 2.2f + x / 900);
        // Half the scaled height and 6 more, 133.5 in all, brings the card's upper edge just below
        // the pegs.
        var place = hanging.AddNode("Place", 0, -CardFace.Height * Scale / 2 - 6);
        place.LocalScale = new(Scale, Scale, 1);
        var face = place.AddCard(card);
        face.AddFoil(card);
        hanging.AddSprite("peg", -204, -2, atlas: Scene.Art);
        hanging.AddSprite("peg", 204, -2, atlas: Scene.Art);
        var burst = hanging.AddSprite("burst_price", 178, -226, 128, 128, Scene.Art).Node.Beating(1.05f);
        price = burst.AddLabel("", 0, 0, 30, TextStyle.Outlined, 92);
        price.Node.LocalAngle = 8;
        m_btnBuy = AddButton("btn_green", "購買", -34, 190, () => buy(card));
        m_btnBuy.Node.Name = "Buy";
        m_btnBuy.ClickInVain.Add(Game79Main.ExplainGreyButton);
        AddButton("round_blue", "", 104, 66, () => info(card)).Node.AddSprite("sign_info", 0, 1, 34, 34);

        Button AddButton(string look, string caption, float at, int width, Action onClick)
        {
            var button = node.AddButton(look, caption, at, -112, width, 70);
            button.Node.Add<DragScroll>();
            button.Click.Add(() => SoundManager.PlayOnce(ESound.Click));
            button.Click.Add(onClick);
            return button;
        }
    }

    public ScratchCardData Card { get; }

    /// <summary>The price now, and whether the player can pay it.</summary>
    public void ShowCost()
    {
        // Text and button go by the same converted cost, so a card can be bought exactly when the
        // price shown is covered; money equal to the price is enough.
        var cost = TableRoot.CostOf(Card.iCost);
        price.Text = $"${ZibUtility.GetNumberWithComma(cost)}";
        m_btnBuy.Interactable = BasicInfo.Money >= cost;
    }
}
