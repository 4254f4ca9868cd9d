/*
 * Checks what AudioPlayer, BackgroundMusicPlayer and PageMusic make audible together. The player
 * sits on the persistent stage, pages and wheels are nodes under Root, and Audible.All gives the
 * names of the sounds heard at that moment. Requests within one frame are merged, so the tests
 * call Steps wherever a new frame matters.
 */
using Engine;
using static AudioPlayer;

namespace Tests.Client;

public class SoundTests : TestStage
{
    private readonly AudioPlayer player;

    public SoundTests() => player = new Node("player", Stage.Persistent).Add<AudioPlayer>();

    [Fact]
    public void Common_sounds_vary_and_a_count_climbs()
    {
        var stop = Tone("reel_stop");
        // Without the step between them the five requests would fall into one frame and be heard
        // as one sound, leaving a single pitch to compare.
        for (var i = 0; i < 5; i++, Steps(1))
            player.PlaySound(stop);
        var pitches = player
            .Node.GetBelow<SoundSource>()
            .Where(source => source.Clip == stop)
            .Select(source => source.Pitch)
            .ToArray();
        Assert.All(pitches, pitch => Assert.InRange(pitch, 0.96f, 1.04f));
        Assert.True(pitches.Distinct().Count() > 1);

        var count = Tone("count");
        player.PlaySound(count, _bLoop: true);
        Assert.Equal(1, player.GetTargetSound(count)!.Pitch);
        player.ClimbSound(count, 0.99f);
        Assert.Equal(2, player.GetTargetSound(count)!.Pitch);
        player.StopSound(count);
        // The climb had raised the pitch to 2, and a new start must begin at 1 again instead of
        // inheriting it.
        player.PlaySound(count);
        Assert.Equal(1, player.GetTargetSound(count)!.Pitch);
    }

    [Fact]
    public void One_music_is_heard_at_a_time_and_who_had_to_wait_goes_on()
    {
        var hall = new Node("hall", Stage.Persistent).Add<BackgroundMusicPlayer>();
        hall.Node.GetBelow<SoundSource>().Single().Clip = Tone("hall");
        hall.PlayMusic();
        var (page, wheel) = (new Node("page", Root), new Node("wheel", Root));
        PageMusic.Play(page, Tone("page"));
        Assert.Equal("page", Audible.All);
        PageMusic.Play(wheel, Tone("wheel"));
        Assert.Equal("wheel", Audible.All);
        player.PauseAllAudio();
        Assert.Equal("", Audible.All);
        player.UnPauseAllAudio();
        Assert.Equal("wheel", Audible.All);
        // Music of an inactive node gives way to the one that had to wait, here the page, and once
        // the page is destroyed the hall is heard again.
        wheel.Active = false;
        Assert.Equal("page", Audible.All);
        page.Destroy();
        Steps(1);
        Assert.Equal("hall", Audible.All);

        hall.Pause();
        player.PlayMusic(Tone("game"));
        PageMusic.Play(wheel, Tone("wheel"));
        wheel.Active = true;
        Assert.Equal("wheel", Audible.All);
        // The wheel covers this music, so it replaces "game" unheard and comes out only when the
        // wheel is inactive.
        player.PlayMusic(Tone("feature"));
        Assert.Equal("wheel", Audible.All);
        // A hushed node goes on holding back the other music while it is active, which is why
        // nothing is heard until the wheel is switched off.
        PageMusic.Hush(wheel);
        Steps(2);
        Assert.Equal("", Audible.All);
        wheel.Active = false;
        Assert.Equal("feature", Audible.All);

        // Music paused on its own must stay paused when the pause of all audio ends.
        player.PauseMusic();
        player.PauseAllAudio();
        player.UnPauseAllAudio();
        Assert.Equal("", Audible.All);
    }

    [Fact]
    public void A_sound_that_is_stopped_during_an_advert_does_not_come_back()
    {
        var (count, reel) = (Tone("count"), Tone("reel"));
        player.PlaySound(count, _bLoop: true);
        player.PlaySound(reel, _bLoop: true);
        player.PauseAllAudio();
        // Stopping a paused loop has to take it off what is resumed later, so only reel comes back
        // beside the click started meanwhile.
        player.StopSound(count);
        player.PlaySound(Tone("click"), _bLoop: true);
        Assert.Equal("click", Audible.All);
        player.UnPauseAllAudio();
        Assert.Equal("click, reel", Audible.All);
    }

    [Fact]
    public void What_is_asked_for_several_times_in_a_frame_is_heard_once()
    {
        var land = Tone("land");
        for (var i = 0; i < 12; i++)
            player.PlaySound(land);
        Assert.Equal("land", Audible.All);
        // A stop clears the mark of this frame, so the same sound may start again without a step.
        player.StopSound(land);
        player.PlaySound(land);
        Assert.Equal("land", Audible.All);
        Steps(1);
        player.PlaySound(land);
        Assert.Equal("land, land", Audible.All);
        // Loops and delayed sounds are not merged: two plain ones, one loop and two delayed ones
        // make five.
        player.PlaySound(land, _bLoop: true);
        player.PlaySound(land, _fDelay: 0.1f);
        player.PlaySound(land, _fDelay: 0.2f);
        Assert.Equal("land, land, land, land, land", Audible.All);
    }

    [Fact]
    public void Levels_reach_the_mixer_in_decibels_and_come_back_after_silence()
    {
        // A quarter is two halvings, and at ten decibels each that gives -20; a plain amplitude
        // ratio would give about -12.
        player.SetVolume(0.25f, 1, 1);
        Assert.Equal(-20, Mixer.GetDecibels("musicVolume"), 0.01);
        Assert.Equal(0.25, player.GetVolume(EVolumeSetting.Music), 0.001);
        player.SetVolume(EVolumeSetting.Music, 0);
        Assert.Equal((-80, 0), (Mixer.GetDecibels("musicVolume"), player.GetVolume(EVolumeSetting.Music)));

        player.SetSoundMute(true);
        // A level set while muted reads as 0 but is kept, and appears as 0.5 after unmuting.
        player.SetVolume(EVolumeSetting.Sound, 0.5f);
        Assert.Equal(0, player.GetVolume(EVolumeSetting.Sound));
        player.SetSoundMute(false);
        Assert.Equal(0.5, player.GetVolume(EVolumeSetting.Sound), 0.001);
        // Unmuting with the level at 0 would leave the player in silence, so it goes to full
        // volume.
        player.SetVolume(EVolumeSetting.Sound, 0);
        player.SetSoundMute(false);
        Assert.Equal(1, player.GetVolume(EVolumeSetting.Sound));
    }

    private static Sound Tone(string name) => Sound.Load(SampleFiles.Tone, name)!;
}
