using Engine;
using static AudioPlayer;

namespace Tests.Client;

public class SoundTests : TestStage
{
    private readonly AudioPlayer player = new Node("player", Stage.Persistent).Add<AudioPlayer>();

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
