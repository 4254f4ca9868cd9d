/*
 * Checks particle components that rescale with the screen's shape, and the splitting of text into
 * words.
 */
using Engine;

namespace Tests.Client;

/// <summary>Pieces that no screen uses yet.</summary>
public sealed class SpareTests : TestStage, IDisposable
{
    /// <summary>
    /// The screen's size is static and would otherwise carry over into later tests.
    /// </summary>
    public void Dispose() => Screen.Resize(1280, 720);

    /// <summary>
    /// The factor is the screen's aspect over 16:9: 2048/1536 gives 0.75 and 2000/1000 gives 1.125,
    /// which two of the three components cap at 1.
    /// </summary>
    [Theory]
    [InlineData(2048, 1536, 0.75f, 0.75f)]
    [InlineData(2000, 1000, 1, 1.125f)]
    public void Particles_shrink_on_a_narrow_screen_and_only_one_adjuster_enlarges_them(
        int width,
        int height,
        float adjusted,
        float offset
    )
    {
        Screen.Resize(width, height);
        Assert.Equal(adjusted, With<Jux.ParticleAdjuster>().Size.Max, 0.001f);
        Assert.Equal(offset, With<Utility.ParticleScaleOffset>().Size.Max, 0.001f);
        Assert.Equal(adjusted, With<UIParticleSystemScaleSet>().Node.LocalScale.X, 0.001f);

        static Particles With<T>()
            where T : Component, new()
        {
            var particles = Root.AddNode("Sparks").Add<Particles>();
            particles.Node.Add<T>();
            return particles;
        }
    }

    /// <summary>
    /// A comma within a number stays, one before a space goes; a change between Latin letters,
    /// Chinese and digits parts words too.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("It's 1,000.5 coins, 'friend'!", "It's|1,000.5|coins|friend")]
    [InlineData("VIP玩家，你好7", "VIP|玩家|你好|7")]
    public void Words_are_found_between_spaces_and_punctuation(string text, string words) =>
        Assert.Equal(words, string.Join('|', BreakIterator.Split(text)));
}
