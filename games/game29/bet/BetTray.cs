using Engine;
using Games.Kit;
using Public;

namespace Game29;

/// <summary>Builds the tray with the bets of both sides, and turns the panel's bet buttons into those of this game.</summary>
public static class BetTray
{
    /// <summary>Under the panel, behind which it hides.</summary>
    private const int Depth = 4;

    /// <summary>A side's bet on its plate.</summary>
    public static AbstractSpriteNumber AddBet(SlotScene kit, Node plate, float x) =>
        kit.AddNumber(plate.AddNode("Amount", x, -1).Add<NumberFit>(fit => fit.Width = 150).Node, 0, 0, 40);

    public static CBtnBetControl Build(SlotScene kit)
    {
        var usual = (CBetMgr)kit.Panel.m_BetMgr;
        var tray = SlotScene
            .AddLayer(kit.Root, "Bets", Depth)
            .AddEdge("Edge", bottom: SlotPanelScene.Height)
            .AddNode("Tray");
        tray.LocalPosition = new(Game29BetMgr.m_vecEnablePosition, 0);
        var control = tray.Add<CBtnBetControl>(bets =>
        {
            bets.GameControlMgr = kit.Panel;
            (bets.m_Clearbtn, bets.m_Maxbtn) = (usual.m_btnMinus, usual.m_btnMax);
            AddButton(bets, Side.Dark, "bet_dark", -214);
            AddButton(bets, Side.None, "bet_both", 0);
            AddButton(bets, Side.Light, "bet_light", 214);
            bets.DarkBetNumber = AddBet(kit, bets.Buttons[Side.Dark].Node, 16);
            bets.LightBetNumber = AddBet(kit, bets.Buttons[Side.Light].Node, -16);
        });
        kit.Panel.m_BetMgr = usual.Node.Add<Game29BetMgr>(bet =>
        {
            (bet.m_btnBet, bet.m_btnMaxBet, bet.m_txtBetNum) = (usual.m_btnAdd, usual.m_btnMax, usual.m_txtBetNum);
            (bet.m_maxBetAnimation, bet.betControl, bet.m_movePanel) = (usual.m_maxBetAnimation, control, tray);
        });
        usual.Destroy();
        return control;

        void AddButton(CBtnBetControl bets, Side side, string sprite, float x)
        {
            // the frame is a light behind the button
            bets.Frames[side] = tray.AddSprite(sprite + "_frame", x, 0, atlas: kit.Bundle);
            bets.Buttons[side] = tray.AddSprite(sprite, x, 0, atlas: kit.Bundle).Node.Add<Button>();
        }
    }
}
