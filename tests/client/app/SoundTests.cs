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
        var stop = Sound.Load(SampleFiles.Tone, "reel_stop")!;
        for (var i = 0; i < 5; i++)
            player.PlaySound(stop);
        var pitches = player
            .Node.GetBelow<SoundSource>()
            .Where(source => source.Clip == stop)
            .Select(source => source.Pitch)
            .ToArray();
        Assert.All(pitches, pitch => Assert.InRange(pitch, 0.96f, 1.04f));
        Assert.True(pitches.Distinct().Count() > 1);

        var count = Sound.Load(SampleFiles.Tone, "count")!;
        player.PlaySound(count, _bLoop: true);
        Assert.Equal(1, player.GetTargetSound(count)!.Pitch);
        player.ClimbSound(count, 0.99f);
        Assert.Equal(2, player.GetTargetSound(count)!.Pitch);
        player.StopSound(count);
        player.PlaySound(count);
        Assert.Equal(1, player.GetTargetSound(count)!.Pitch);
    }

    [Fact]
    public void Levels_reach_the_mixer_in_decibels_and_come_back_after_silence()
    {
        player.SetVolume(0.25f, 1, 1);
        Assert.Equal(-20, Mixer.GetDecibels("musicVolume"), 0.01);
        Assert.Equal(0.25, player.GetVolume(EVolumeSetting.Music), 0.001);
        player.SetVolume(EVolumeSetting.Music, 0);
        Assert.Equal((-80, 0), (Mixer.GetDecibels("musicVolume"), player.GetVolume(EVolumeSetting.Music)));

        player.SetSoundMute(true);
        player.SetVolume(EVolumeSetting.Sound, 0.5f);
        Assert.Equal(0, player.GetVolume(EVolumeSetting.Sound));
        player.SetSoundMute(false);
        Assert.Equal(0.5, player.GetVolume(EVolumeSetting.Sound), 0.001);
        player.SetVolume(EVolumeSetting.Sound, 0);
        player.SetSoundMute(false);
        Assert.Equal(1, player.GetVolume(EVolumeSetting.Sound));
    }
}
