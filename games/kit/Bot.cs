using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// Plays the game on the stage like a hand would, for the contract test and the bench. As it is, it plays a slot with
/// either panel; a game with other controls, such as a table, derives from it.
/// </summary>
/// <param name="choices">How the nodes' names begin that the player chooses among: cards to pick, a wheel to start.</param>
public class Bot(params string[] choices)
{
    /// <summary>False at the list of a table game, where <see cref="Choose"/> takes a seat.</summary>
    public virtual bool IsSeated => true;

    /// <summary>From the bet until the next one can be made.</summary>
    public virtual bool IsPlaying => !Panel.IsGameIdle();

    /// <summary>The player has enough for the bet that is set.</summary>
    public virtual bool CanPay => Panel.IsCurrentBetValueAvailable;

    /// <summary>Asked for in every frame, so the scene is searched only when there is another.</summary>
    private GameControlPanel Panel =>
        field is { Alive: true, Node.ActiveInTree: true }
            ? field
            : field = Scenes.Current.GetBelow<GameControlPanel>().First();

    /// <summary>Tries to begin a round; called again and again until <see cref="IsPlaying"/>.</summary>
    public virtual void Bet() => PressSpin();

    /// <summary>What an impatient player does during a round.</summary>
    public virtual void Hurry() => PressSpin();

    /// <summary>Called a few times a second: answers whatever the game waits for.</summary>
    public virtual void Choose(Random random)
    {
        foreach (var notice in Scenes.Current.GetBelow<AnimationEvnetObject>().ToArray())
            if (notice.m_gojButton is { Interactable: true, Node.ActiveInTree: true })
                notice.OnClickButton();
        if (choices.Length > 0)
            ClickOne(random, choices);
    }

    /// <summary>Clicks one of the shown nodes whose name begins so, if there is one that takes clicks.</summary>
    protected static void ClickOne(Random random, params string[] names)
    {
        var open = Scenes
            .Current.GetBelow<HitArea>()
            .Where(area => area.Enabled && area.Node.Get<Button>() is not { Interactable: false })
            .Where(area => names.Any(name => area.Node.Name.StartsWith(name, StringComparison.Ordinal)))
            .ToArray();
        if (open.Length > 0 && open[random.Next(open.Length)].Node is var node)
            Touch.On(node).Click.Call(node);
    }

    private static void PressSpin()
    {
        var button = Scenes.Current.GetBelow<PlayController>().First();
        button.OnPressDownPlayButton();
        button.OnPressUpPlayButton();
    }
}
