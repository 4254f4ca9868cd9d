/*
 * Shows one short message at a time on a single sheet that is reused: Show picks the picture and
 * the words for an event, fades the sheet in, waits and fades it out. The caller waits for the
 * coroutine, about 2.1 seconds, before the walk goes on.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>Tells on a parchment in the lagoon what happens at a place.</summary>
public sealed class MaryGameMsg
{
    private const float FadeSeconds = 0.3f;
    private const float ReadSeconds = 1.5f;

    private readonly SoundHolder sounds;
    private readonly Sprite sheet;
    private readonly Sprite picture;
    private readonly Label text;

    public MaryGameMsg(SlotScene kit, SoundHolder sounds, Node parent)
    {
        this.sounds = sounds;
        sheet = parent.AddSprite("note", 0, MaryMap.NewsY, atlas: kit.Bundle);
        picture = sheet.Node.AddSprite("heart", -158, 2, 88, 88, kit.Bundle);
        text = sheet.Node.AddLabel("", 46, 0, 30, TextStyle.Title, 300);
        text.SetSize(300, 110);
        // Invisible from the start; from here on only Fade changes it.
        sheet.Alpha = 0;
    }

    /// <summary>Ends when it has been read.</summary>
    public IEnumerator Show(IconEventMode happening, int value)
    {
        // The value appears only in the texts with a number. The sign is part of the text, so a
        // bite that costs 1 needs the value 1, not -1. The last arm takes Icon13_1 and whatever
        // isn't listed; Happen returns before it gets here with Non.
        var (icon, words) = happening switch
        {
            IconEventMode.Icon0 => ("heart", "繞島一圈\n體力全滿！"),
            IconEventMode.Icon1_1 or IconEventMode.Icon8_1 => ("princess", $"救出公主！\n她送您 {value} 次免費遊戲"),
            IconEventMode.Icon1_0 or IconEventMode.Icon8_0 => ("tower", "塔裡沒有人"),
            IconEventMode.Icon3 => ("heart", $"找到泉水\n體力 +{value}"),
            IconEventMode.Icon7 => ("jaws", $"被鱷魚咬了一口\n體力 -{value}"),
            IconEventMode.Icon9_0 => ("hook", "船長不在\n公主還在塔裡"),
            IconEventMode.Icon9_1 => ("hook", "船長擄走了公主\n快去塔裡救她！"),
            IconEventMode.Icon12_0 => ("berries", "果子還沒有熟"),
            IconEventMode.Icon12_1 => ("berries", $"吃了果子\n體力 +{value}"),
            IconEventMode.Icon13_0 => ("fairy", "仙女不在家"),
            _ => ("fairy", "仙女與您同行\n替您再收一份獎品"),
        };
        (picture.SpriteName, text.Text) = (icon, words);
        // Picture and words are already set while the sheet is still invisible, so the old message
        // doesn't flash up.
        sounds.PlaySound("message");
        yield return Fade(0, 1);
        yield return Wait.Seconds(ReadSeconds);
        yield return Fade(1, 0);
    }

    private IEnumerator Fade(float from, float to) =>
        Motions.Over(
            FadeSeconds,
            share =>
            {
                sheet.Alpha = Maths.Lerp(from, to, share);
                // The size follows the alpha: 0.8 when invisible, 0.9 at half, 1 when fully shown.
                sheet.Node.LocalScale = new(0.8f + 0.2f * sheet.Alpha, 0.8f + 0.2f * sheet.Alpha, 1);
            }
        );
}
