/*
 * Collects the matching atlas names in a sorted list and steps a sprite through them at a fixed
 * rate. OnStart or a new prefix builds the list, OnUpdate turns unscaled time into steps of the
 * index, and Show puts the name at that index on the sprite. Show skips an index past the list, so
 * a reset before the list is built changes no picture.
 */
using Engine;

/// <summary>
/// Runs through every sprite of the atlas whose name starts with a prefix, from the first one each time it is shown.
/// </summary>
public class UISpriteAnimationEnablePlay : Component
{
    private readonly List<string> mSpriteNames = [];
    private string prefix = "";
    private float mDelta;
    private int mIndex;

    /// <summary>None takes the object's own.</summary>
    public Sprite? mSprite;

    /// <summary>Gives each sprite its own size.</summary>
    public bool mSnap = true;

    public int framesPerSecond { get; set; } = 30;

    public string namePrefix
    {
        get => prefix;
        set
        {
            if (prefix == value)
                return;
            prefix = value;
            // With no sprite yet the prefix is only kept, and OnStart builds the list from it.
            if (mSprite != null)
                RebuildSpriteList();
        }
    }

    public bool loop { get; set; } = true;

    public bool isPlaying { get; private set; } = true;

    public int frames => mSpriteNames.Count;

    public void Play() => isPlaying = true;

    public void Pause() => isPlaying = false;

    public void ResetToBeginning()
    {
        isPlaying = true;
        mIndex = 0;
        Show();
    }

    public void RebuildSpriteList()
    {
        mSprite ??= Node.Get<Sprite>();
        mSpriteNames.Clear();
        if (mSprite?.Atlas is { } atlas)
            mSpriteNames.AddRange(atlas.Names.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)));
        // Ordinal order goes by character, so "a10" comes before "a2" unless the numbers have
        // leading zeros.
        mSpriteNames.Sort(StringComparer.Ordinal);
    }

    protected override void OnStart()
    {
        RebuildSpriteList();
        Show();
    }

    protected override void OnEnabled() => ResetToBeginning();

    protected override void OnUpdate()
    {
        if (!isPlaying || frames <= 1 || framesPerSecond <= 0)
            return;
        // A long stall counts as one second at most, which bounds the loop below to about 30 steps
        // at 30 a second.
        mDelta += Math.Min(1, Time.UnscaledDelta);
        var rate = 1f / framesPerSecond;
        while (rate < mDelta)
        {
            mDelta -= rate;
            if (++mIndex >= frames)
            {
                mIndex = 0;
                // Without loop the index returns to 0 but Show is skipped, so the last sprite
                // stays.
                isPlaying = loop;
            }
            if (isPlaying)
                Show();
        }
    }

    private void Show()
    {
        if (mSprite == null || mIndex >= frames)
            return;
        mSprite.SpriteName = mSpriteNames[mIndex];
        if (mSnap)
            mSprite.MakePixelPerfect();
    }
}
