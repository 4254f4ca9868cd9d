/*
 * Shows the result of the contest on a podium, with a flag over the player's animal. Show places
 * and dresses the figures and switches the floor on, Play then runs the sound and the fireworks
 * for a fixed time, and Hide switches it all off. Play neither shows nor hides anything itself, so
 * the caller has to frame it with the other two.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>The award: three animals on the stand, and the last one beside it, who eats grass.</summary>
public sealed class RankView
{
    private const float m_fPlayTime = 4.2f;
    private const int Size = 210;

    /// <summary>Where the animals stand, by place.</summary>
    private static readonly Vector2[] Places = [new(0, -34), new(-186, -102), new(186, -142), new(418, -206)];

    private readonly SoundHolder sounds;
    private readonly Node head;
    private readonly Character[] animals;
    private readonly Node flag;
    private readonly Label message;
    private readonly Firework fireworks;

    public RankView(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        var stage = ContestStage.AddFloor(kit.Root, "Award", 2);
        // The panel above the floor, so that switching it takes the whole award with it, and so
        // that it can run the fireworks.
        head = stage.GetAbove<Panel>()!.Node;
        fireworks = stage.Add<Firework>();
        stage.AddRays(0, 60, 900, "#ffe08070");
        animals =
        [
            .. Enum.GetValues<AnimalType>().Select(animal => Competitor.CreateFigure(kit, stage, animal, Size, 0, 0)),
        ];
        stage.AddSprite("podium", 0, -90, atlas: kit.Bundle);
        stage.AddSprite("hay", Places[3].X, Places[3].Y + 18, atlas: kit.Bundle);
        stage.AddSprite("herb", Places[3].X - 8, Places[3].Y + 76, 92, 92, kit.Bundle).Node.Swaying(7, 0.4f);
        flag = stage.AddNode("Flag");
        flag.AddSprite("signpost", 0, 0, 190, 84, kit.Bundle);
        message = flag.AddLabel("", -8, 0, 34, TextStyle.Outlined, 140);
        flag.Beating();
        stage.AddConfetti();
        head.Active = false;
    }

    public IEnumerator Play()
    {
        sounds.PlaySound("award");
        SoundHolder.SetMusicVol(0.7f);
        // Celebrate has no end of its own, so it runs beside this wait and is stopped by hand. The
        // music is turned down for the same time.
        var rocket = head.Need<Panel>().Run(Celebrate());
        yield return Wait.Seconds(m_fPlayTime);
        rocket.Stop();
        SoundHolder.SetMusicVol(1);
    }

    public void Show(ResultInfo[] results)
    {
        head.Active = true;
        // Pairs by index: the results must be in the order of AnimalType, not of rank. The rank,
        // from 0 to 3, then picks the place.
        foreach (var (animal, result) in animals.Zip(results))
        {
            var place = Places[result.iRank];
            animal.Node.LocalPosition = new(place, 0);
            // Rank 3 gets the eating skin and rank 0 the cheering clip; ranks 1 and 2 stand idle.
            animal.SetSkin(result.iRank == Places.Length - 1 ? "eat" : Acts.IdleName);
            animal.RestClip = result.iRank == 0 ? Acts.CheerName : Acts.IdleName;
            animal.Play(animal.RestClip, loop: true);
            if (!result.bIsPlayer)
                continue;
            // Hangs the flag 236 above the animal's place. Ranks count from 0 and the text from 1,
            // so rank 0 reads as 第1名.
            flag.LocalPosition = new(place + new Vector2(0, Size + 26), 0);
            message.Text = $"您 第{result.iRank + 1}名";
        }
    }

    public void Hide() => head.Active = false;

    private IEnumerator Celebrate()
    {
        string[] colors = ["#ffd860", "#ff6a8a", "#6ad0ff", "#8aff8a"];
        // No condition, so it goes on until Play stops it. At 0.45 seconds apart, about ten bursts
        // fit into 4.2 seconds.
        for (var i = 0; ; i++)
        {
            fireworks.Burst(
                new(Maths.RandomFloat(-560, 560), Maths.RandomFloat(90, 250)),
                Color.FromHex(colors[i % 4])
            );
            yield return Wait.Seconds(0.45f);
        }
    }
}
