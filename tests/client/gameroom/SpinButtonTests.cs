/*
 * Drives the spin button of the game panel through injected mouse and key input and checks what it
 * starts, stops and shows. Open hangs two listeners on the panel, which fill spins and stops,
 * while Press and Click turn a button into pointer events followed by frames. The tests play the
 * game's part themselves: they call SetCanStop, SetCanPlay or ScoreRunEndCall where a game would
 * report its progress. The state of a series and of the count choice is static in PlayController,
 * so it is not tied to one panel.
 */
using Engine;
using Public;
using static Public.PlayController.EState;

namespace Tests.Client;

public class SpinButtonTests : GameRoomStage
{
    /// <summary>
    /// One entry per spin, holding the panel's IsTurbo at that moment, so Count is the number of
    /// spins.
    /// </summary>
    private readonly List<bool> spins = [];
    private int stops;

    [Fact]
    public void A_click_spins_and_the_next_one_stops_the_reels()
    {
        var panel = Open();
        var button = panel.m_PlayController;
        Click(button);
        Assert.Equal((1, CanNotStop), (spins.Count, button.State));
        // Stopping is not allowed until SetCanStop(true), so this click must neither stop nor spin
        // again.
        Click(button);
        Assert.Equal((1, 0), (spins.Count, stops));
        panel.SetCanStop(true);
        Click(button);
        Assert.Equal((1, 1, CanNotStop, true), (spins.Count, stops, button.State, panel.IsNeedStopAll));
        panel.SetCanPlay(true);
        Assert.Equal(CanPlay, button.State);
    }

    [Fact]
    public void Without_anybody_to_stop_the_reels_there_is_no_stop_face()
    {
        // Uses OpenPanel directly, so m_onStop has no listener here; the button then stays at
        // CanNotPlay although stopping is allowed.
        var panel = OpenPanel();
        Click(panel.m_PlayController);
        panel.SetCanStop(true);
        Assert.Equal(CanNotPlay, panel.m_PlayController.State);
    }

    [Fact]
    public void Held_it_offers_counts_and_a_press_elsewhere_takes_them_back()
    {
        var panel = Open();
        var button = panel.m_PlayController;
        Press(button, true);
        // Press has already taken one frame, so the counts are still hidden after 30 frames and
        // must be open after 32.
        Steps(29);
        Assert.False(button.m_goSpinCountButtonGroup.Active);
        Steps(2);
        Assert.True(button.m_goSpinCountButtonGroup.Active);
        Assert.False(Overlay.IsWindowShown); // notices come all the same
        Press(button, false);
        // Letting go after a long hold must not count as a click, or opening the counts would also
        // start a spin.
        Assert.Empty(spins);
        // the same button closes them too, and does not spin with it
        Click(button);
        Assert.Equal((false, CanPlay, 0), (button.m_goSpinCountButtonGroup.Active, button.State, spins.Count));
    }

    [Fact]
    public void The_space_bar_opens_and_closes_the_counts_as_the_mouse_does()
    {
        var panel = Open();
        var button = panel.m_PlayController;
        Input.InjectKey(Key.Space, true);
        Steps(35);
        Assert.True(PlayController.IsChoosingCount);
        // a bet button that is held, too, lights the spin button with each step
        panel.UpdatePlayButtonStatus();
        Assert.Equal(CanNotPlay, button.State);
        Input.InjectKey(Key.Space, false);
        Steps(1);
        Input.InjectKey(Key.Space, true);
        Steps(2);
        Input.InjectKey(Key.Space, false);
        Steps(1);
        Assert.Equal((false, CanPlay, 0), (PlayController.IsChoosingCount, button.State, spins.Count));

        // both hold it when the window loses its focus
        Press(button, true);
        Input.InjectKey(Key.Space, true);
        Steps(5);
        // Releases mouse and key together; the 60 frames that follow are longer than a hold needs,
        // so a button still believed down would open the counts.
        Input.Release();
        Steps(60);
        Assert.False(PlayController.IsChoosingCount);
    }

    [Fact]
    public void A_series_runs_to_its_end_and_its_last_spin_can_be_stopped()
    {
        var panel = Open();
        panel.m_PlayController.OnClickCountButton(3);
        // Five ends for a series of three: the first spin starts with the choice of the count, two
        // ends start the others, and the surplus ends must start nothing. The last spin is
        // recorded without turbo.
        for (var i = 0; i < 5; i++)
            panel.ScoreRunEndCall();
        Assert.Equal([true, true, false], spins);
        Assert.Equal(
            (false, CanPlay, true),
            (PlayController.IsAutoPlay, panel.m_PlayController.State, panel.IsGameIdle())
        );
    }

    [Fact]
    public void A_series_ends_with_a_press_and_with_its_game()
    {
        var panel = Open();
        panel.m_PlayController.OnClickCountButton(10);
        Click(panel.m_PlayController);
        Assert.Equal((false, CanNotStop), (PlayController.IsAutoPlay, panel.m_PlayController.State));
        panel.ScoreRunEndCall();
        panel.m_PlayController.OnClickCountButton(10);
        // IsAutoPlay is static, so the series must be ended when the panel goes, or the next game
        // would begin in the middle of it.
        panel.Node.Parent!.DestroyNow();
        Assert.False(PlayController.IsAutoPlay);
    }

    /// <summary>
    /// Offsets are where the pointer is let go, counted from the press at (0, 0). A short tap
    /// spins, and so does 160 up or down within 20 frames; a slant of 80 to 160 or a stroke of 40
    /// frames does not.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5, true)]
    [InlineData(0, 160, 20, true)]
    [InlineData(30, -160, 20, true)]
    [InlineData(80, 160, 20, false)]
    [InlineData(0, 160, 40, false)]
    public void A_quick_swipe_over_the_reels_spins(float x, float y, int frames, bool isSpin)
    {
        var spun = false;
        var area = new Node("Swipe", Root).Add<SpinTrigger>();
        area.Node.Add<HitArea>(hit => hit.Size = new(600, 500));
        area.init(() => spun = true);
        area.setPlayTriggerActive(true);
        Input.InjectPointer(new(0, 0));
        Input.InjectButton(true);
        Steps(frames);
        Input.InjectPointer(new(x, y));
        Input.InjectButton(false);
        Steps(1);
        Assert.Equal(isSpin, spun);
    }

    private GameControlPanelWidget Open() =>
        OpenPanel(panel =>
        {
            panel.onBtnSpinEvent.Add(() => spins.Add(panel.IsTurbo));
            panel.m_PlayController.m_onStop.Add(() => stops++);
        });

    private static void Click(PlayController button)
    {
        // The button is down for two frames, far below the 30 or so that would open the counts.
        Press(button, true);
        Steps(1);
        Press(button, false);
    }

    private static void Press(PlayController button, bool down)
    {
        var place = button.m_btnPlay.Node.Position;
        // Moves the pointer onto the button before the mouse button changes, since a press counts
        // for what lies under the pointer.
        Input.InjectPointer(new(place.X, place.Y));
        Input.InjectButton(down);
        Steps(1);
    }
}
