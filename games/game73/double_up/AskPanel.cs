/*
 * Builds a ChoicePanel with two buttons, each carrying its own amount, and reads the answer from
 * the panel's Choice. Ask sets both amounts and hands on the panel's routine; Doubles is meant to
 * be read once that routine has ended.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>Asks after a win: take it, or try for twice as much?</summary>
public sealed class AskPanel
{
    private const int Take = 0;
    private const int Double = 1;

    private readonly SoundMgr sounds;
    private readonly ChoicePanel panel;
    private readonly ScoreNumber toTake;
    private readonly ScoreNumber toWin;

    public AskPanel(SlotScene kit, SoundMgr sounds)
    {
        (this.sounds, panel) = (sounds, new(kit.Notices, "Question", -226, sounds));
        toTake = AddButton("btn_green", "得分", "AskTake", -150, Take);
        toWin = AddButton("btn_red", "比倍", "AskDouble", 150, Double);

        ScoreNumber AddButton(string sprite, string caption, string name, float x, int answer)
        {
            var button = panel.Node.AddNode("Place", x).Beating(1.04f).AddButton(sprite, "", 0, 0, 280, 84);
            button.Node.AddLabel(caption, -76, 3, 36, TextStyle.Outlined);
            panel.Add(button, name, answer);
            return ScoreNumber.Create(kit, button.Node, 44, 2, 40, 146);
        }
    }

    /// <summary>
    /// Choice keeps the last click, so while a new question is open this still gives the former
    /// answer.
    /// </summary>
    public bool Doubles => panel.Choice == Double;

    public IEnumerator Ask(long amount)
    {
        toTake.Set(amount);
        // A win of 500 shows 500 on the green button and 1000 on the red one.
        toWin.Set(2 * amount);
        sounds.PlaySound(SoundType.dgBtn01);
        return panel.Ask();
    }
}
