/*
 * Lays out six columns, one for each face: above, a resting die that shows the face, below, one
 * that is thrown to it without end. ThrowForEver never finishes by itself; it runs as a coroutine
 * on its die.
 */
using System.Collections;
using Engine;

namespace Desktop;

/// <summary>"dice": six dice at rest, and six that are thrown again and again.</summary>
internal sealed class DiePages : LookPages
{
    public override void RegisterScenes() => Scenes.Register("dice", Build);

    private static void Build(Node scene)
    {
        Assets.Load("ui");
        scene.AddCover("Felt", "#12755a");
        for (var face = 1; face <= 6; face++)
        {
            // The columns run from x = -475 to 475, and the sizes grow from 52 to 112.
            Die.Create(scene, face * 190 - 665, 220, 40 + 12 * face, face);
            var die = Die.Create(scene, face * 190 - 665, -200, 90);
            // The for loop has a single variable for all rounds, so a callback run after the loop
            // would read 7 without this copy.
            var thrown = face;
            die.Later(0, () => die.Run(ThrowForEver(die, thrown)));
        }
    }

    private static IEnumerator ThrowForEver(Die die, int face)
    {
        while (true)
        {
            yield return die.Throw(face, new(-300, 60), 1.3f);
            yield return Wait.Seconds(1);
        }
    }
}
