/*
 * Hides a change of scene behind a message. Show slides the sign in, closes the iris, runs the
 * caller's action and opens the iris again. One clock, started first, times the stages, so each
 * wait includes the time already spent on the slide and the iris.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game45;

/// <summary>A sign slides in and tells what comes; then the iris closes, and the scene changes behind it.</summary>
public sealed class MessageShower
{
    private const int Away = 960;
    /// <summary>
    /// Divides Away evenly, 960 / 64 = 15, so the slide ends exactly at 0 after 16 frames.
    /// </summary>
    private const int Step = 64;

    private readonly Node sign;
    private readonly Dictionary<string, Node> words;
    private readonly SceneChange shader;

    public MessageShower(SlotScene kit)
    {
        sign = kit.Notices.AddNode("Message", Away);
        sign.AddRays(0, 0, 900, "#ffe08080");
        sign.AddSprite("hero", 0, 128, 240, 240, kit.Bundle).Node.Swaying(3, 1.2f);
        sign.AddSprite("plaque", 0, -50, 600, 270, kit.Bundle);
        words = ((string[])["獎金遊戲", "遊戲結束"]).ToDictionary(
            text => text,
            text => kit.AddWord(sign, text, 0, -50, 130, 480)
        );
        sign.AddGlints(0, -50, 560, 220, rate: 12);
        sign.Active = false;
        shader = new(kit);
    }

    /// <param name="onCovered">Nothing can be seen but leaves.</param>
    public IEnumerator Show(string text, Action onCovered)
    {
        var clock = new TickClock();
        // The text must be one of the two made in the constructor; with another the plaque stays
        // blank.
        foreach (var (name, word) in words)
            word.Active = name == text;
        sign.Active = true;
        for (var x = Away; x >= 0; x -= Step)
        {
            sign.LocalPosition = new(x, 0, 0);
            yield return null;
        }
        yield return clock.Until(31);
        yield return shader.Close();
        sign.Active = false;
        onCovered();
        // Closing takes 21 frames from 31 on, to about 52, so this leaves the action hardly more
        // than a frame.
        yield return clock.Until(53);
        yield return shader.Open();
        yield return clock.Until(90);
    }
}
