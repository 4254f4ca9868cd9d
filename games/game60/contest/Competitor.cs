using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game60;

/// <summary>One of the four animals behind the table. It eats what it is thrown, falls asleep when it is full, and wakes up.</summary>
public sealed class Competitor
{
    private const string Eat = "eat";
    private const string Sleep = "sleep";
    private const string Bite = "bite";
    private const string Swallow = "swallow";
    private const string Awake = "awake";
    private const int Size = 350;

    /// <summary>From the start of the meal that is one too many until its eyes fall shut.</summary>
    private const float m_fSleepDelay = 2.2f;

    /// <summary>First number of the seconds that a sleeper counts down.</summary>
    private const int COUNT_DOWN = 9;

    /// <summary>Heads are of different heights.</summary>
    private static readonly float[] CrownY = [188, 164, 182, 168];

    private readonly SoundHolder sounds;
    private readonly Character figure;
    private readonly Plate plate;
    private readonly Node zzz;
    private readonly Node crown;
    private readonly StatusView status;
    private readonly StatusHintView hint;
    private Routine? countDown;
    private int actionsLeft;

    /// <param name="stage">Its animals, the table before them and what lies on it, each a layer over the one before.</param>
    public Competitor(SlotScene kit, SoundHolder sounds, ContestStage stage, AnimalType animal, float x)
    {
        this.sounds = sounds;
        figure = CreateFigure(kit, stage.Animals, animal, Size, x, -168);
        figure.Add(Chew, Wake, Acts.Sleep(Sleep));
        zzz = stage.Animals.AddSprite("zzz", x + 96, 172, 104, 104, kit.Bundle).Node.Bobbing(16, 1.2f);
        crown = stage.Animals.AddSprite("crown", x + 4, CrownY[(int)animal], 104, 104, kit.Bundle).Node;
        crown.Bobbing(8, 0.6f);
        plate = new(kit, stage.Table, x);
        status = new(kit, stage.Status, x);
        hint = new(kit, stage.Animals, x);
        (Place, Button) = (new(x, 0), stage.Animals.AddNode($"Animal{(int)animal}", x, 10));
        Button.Add<HitArea>().Size = new(250, 330);
        Reset();
    }

    public Vector2 Place { get; }

    /// <summary>Takes the click that chooses this animal.</summary>
    public Node Button { get; }

    /// <summary>Of the meal that it is eating, even if that is still on its way.</summary>
    public long Score { get; private set; }

    public bool IsAsleep { get; private set; }

    /// <summary>No meal will wake it up.</summary>
    public bool IsFinalSleep => IsAsleep && actionsLeft == 0;

    /// <summary>Another meal is eaten.</summary>
    public Signal Eaten { get; } = new();

    /// <summary>It has fallen asleep or woken up.</summary>
    public Signal Dozed { get; } = new();

    /// <summary>A bite or three, and the last one goes down.</summary>
    private static Clip Chew =>
        new Clip(Eat)
            .On(Body)
            .Y((0, 0), (0.14f, -16), (0.26f, 0), (0.42f, -16), (0.54f, 0), (0.7f, -16), (0.84f, 0))
            .ScaleY((0, 1), (0.14f, 0.95f), (0.26f, 1.02f), (0.42f, 0.95f), (0.54f, 1.02f), (0.7f, 0.95f), (0.84f, 1))
            .ScaleX((0, 1), (0.14f, 1.04f), (0.26f, 0.99f), (0.42f, 1.04f), (0.54f, 0.99f), (0.7f, 1.04f), (0.84f, 1))
            .Skin(0, Eat)
            .Cue(0.14f, Bite, 1)
            .Cue(0.42f, Bite, 2)
            .Cue(0.7f, Bite, 3)
            .Skin(0.86f, Acts.IdleName)
            .Cue(0.98f, Swallow)
            .Lasting(1.1f);

    private static Clip Wake =>
        new Clip(Awake)
            .On(Body)
            .ScaleY((0, 0.9f), (0.15f, 1.12f, Ease.OutQuad), (0.32f, 0.97f), (0.45f, 1))
            .Skin(0.05f, Acts.IdleName);

    /// <summary>An animal with its faces, awake, with the mouth open and asleep.</summary>
    public static Character CreateFigure(SlotScene kit, Node parent, AnimalType animal, int size, float x, float y)
    {
        var art = $"{animal}".ToLowerInvariant();
        return Character
            .Create(parent, kit.Bundle, art, size, x, y)
            .Unlit()
            .AddSkin(Acts.IdleName, (Figure, art))
            .AddSkin(Eat, (Figure, $"{art}_eat"))
            .AddSkin(Sleep, (Figure, $"{art}_sleep"))
            .Add(Acts.Rock());
    }

    public void Reset()
    {
        countDown?.Stop();
        (IsAsleep, Score) = (false, 0);
        zzz.Active = crown.Active = false;
        plate.Clear();
        figure.SetSkin(Acts.IdleName);
        figure.RestClip = Acts.IdleName;
        figure.Play(Acts.IdleName, loop: true);
        SetFat(0);
        SetChosen(null);
        status.ResetView();
        hint.Hide();
    }

    /// <summary>None as long as nobody has chosen.</summary>
    public void SetChosen(bool? isChosen)
    {
        figure.Tint = Color.FromHex(isChosen == false ? "#e8e2ee" : "#ffffff");
        status.SetPlayer(isChosen == true);
        if (isChosen == true)
            figure.Play(Acts.CheerName);
    }

    public void SetRank(bool isFirst)
    {
        crown.Active = isFirst;
        status.SetRank(isFirst);
    }

    /// <summary>Eats all its meals. Each takes the time that the rules give it.</summary>
    public IEnumerator Play(ActionInfo[] drama)
    {
        status.SetSatiety(0);
        var end = Time.Now;
        actionsLeft = drama.Length;
        foreach (var action in drama)
        {
            actionsLeft--;
            end += action.fTime;
            if (IsAsleep)
                yield return WakeUp();
            Score = action.iNowScore;
            yield return EatFood(action);
            if (action.IsSleep)
            {
                yield return Wait.Seconds((float)(end - action.fTime + m_fSleepDelay - Time.Now));
                FallAsleep();
            }
            yield return Wait.Seconds((float)(end - Time.Now));
        }
    }

    /// <summary>The seconds that it sleeps stand still.</summary>
    public void StopCountDown() => countDown?.Stop();

    private IEnumerator EatFood(ActionInfo action)
    {
        if (action.eFood == EFood.NONE)
            yield break;
        sounds.PlaySound("plate", volume: 0.7f);
        yield return plate.Serve(action.eFood);
        figure.Speed = SpeedOf(action.eSpeed);
        figure.Cued.Add(Hear);
        yield return figure.Perform(Eat);
        figure.Cued.Remove(Hear);
        figure.Speed = 1;

        void Hear(Cue cue)
        {
            if (cue.Name == Bite)
                TakeBite(cue.Value);
            else if (cue.Name == Swallow)
                Count(action);
        }
    }

    private void TakeBite(int number)
    {
        if (number == 1)
            sounds.PlaySound("eat");
        plate.TakeBite(number);
    }

    private void Count(ActionInfo action)
    {
        plate.ShowGain(action.iNowScore - status.Score);
        status.SetScore(action.iNowScore);
        status.SetSatiety(action.iNowSatiety);
        SetFat(action.iNowSatiety);
        if (action.eFood == EFood.GOLD_APPLE)
        {
            sounds.PlaySound("golden_apple");
            hint.Show("food_gold_apple");
            figure.Queue(Acts.CheerName);
        }
        Eaten.Call();
    }

    private void FallAsleep()
    {
        (IsAsleep, zzz.Active) = (true, true);
        sounds.PlaySound("sleep_in");
        hint.Show("zzz");
        figure.SetSkin(Sleep);
        figure.RestClip = Sleep;
        figure.Play(Sleep, loop: true);
        countDown = figure.Run(CountDown());
        Dozed.Call();
    }

    private IEnumerator WakeUp()
    {
        countDown?.Stop();
        (IsAsleep, zzz.Active) = (false, false);
        Dozed.Call();
        sounds.PlaySound("awake");
        hint.Show("honk");
        figure.RestClip = Acts.IdleName;
        status.SetSatiety(0);
        SetFat(0);
        return figure.Perform(Awake);
    }

    private IEnumerator CountDown()
    {
        for (var count = COUNT_DOWN; count >= 0; count--)
        {
            status.SetCountDown(count);
            yield return Wait.Seconds(1);
        }
    }

    private void SetFat(int satiety) =>
        figure.Node.LocalScale = new(satiety >= BonusData.FAT_SATIETY ? 1.14f : 1, 1, 1);

    private static float SpeedOf(ESpeed speed) =>
        speed switch
        {
            ESpeed.FAST => 1.15f,
            ESpeed.SLOW => 0.75f,
            _ => 1,
        };
}
