/*
 * Drives the card of one tournament game: its logo, its prize, and whether it can be entered or
 * shows a countdown instead. TournamentLobby sets the game and switches between open and closed,
 * and gets the presses back through EnterGameCallback with the game and the card's class, which it
 * then checks.
 */
using System.Globalization;
using Engine;
using Utility;

namespace Game251;

/// <summary>One of the tournament's games, for players of one range of levels.</summary>
public sealed class TournamentItem : Component
{
    private const string prizeFormat = "C0";

    /// <summary>
    /// A format of its own, so that the device's language changes nothing: 1234567 becomes
    /// "$1,234,567".
    /// </summary>
    private static readonly NumberFormatInfo cultureOfUS = new()
    {
        CurrencySymbol = "$",
        CurrencyDecimalDigits = 0,
        CurrencyGroupSizes = [3],
    };

    public delegate void EnterGame(ushort gameID, LevelLimit limit);

    /// <summary>
    /// The order counts: TournamentLobbyScene casts a card's index, 0 to 2, to this type.
    /// </summary>
    public enum LevelLimit
    {
        Newbie,
        Intermediate,
        Advanced,
    }

    // set by the page's scene

    public Label prizeLabel { get; set; } = null!;

    public Sprite logoSprite { get; set; } = null!;

    public Button logoButton { get; set; } = null!;

    public Button joinButton { get; set; } = null!;

    /// <summary>Shown while the tournament is closed.</summary>
    public Node nextOpenTime { get; set; } = null!;

    public BasicCountDownTimeShower nextOpenTimeShower { get; set; } = null!;

    public LevelLimit levelLimit { get; set; }

    public EnterGame? EnterGameCallback { get; set; }

    public ushort GameID { get; private set; }

    /// <summary>
    /// Has to run before a prize arrives, because TournamentLobby.SetPrize finds the card by this
    /// number.
    /// </summary>
    public void SetGame(ushort gameID)
    {
        GameID = gameID;
        AtlasRegisterManager.RegisterGameLogoAtlas(gameID, true, logoSprite);
    }

    public void SetPrize(long prize) => prizeLabel.Text = prize.ToString(prizeFormat, cultureOfUS);

    public void SetIsOpen()
    {
        nextOpenTime.Active = false;
        logoButton.Interactable = joinButton.Interactable = true;
    }

    public void SetNotOpenWithNextOpenTime(TimeSpan untilOpen)
    {
        logoButton.Interactable = joinButton.Interactable = false;
        nextOpenTime.Active = true;
        nextOpenTimeShower.StartShowCountDownTime(untilOpen);
    }

    /// <summary>
    /// Serves the logo and the join button alike. Until TournamentLobby.Init has set the callback,
    /// a press does nothing.
    /// </summary>
    public void OnClickGame() => EnterGameCallback?.Invoke(GameID, levelLimit);
}
