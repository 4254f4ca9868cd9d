using Engine;

/// <summary>What a window shows while there is nothing to list: the rabbit tells so beside a picture of what is missing.</summary>
public static class EmptyNote
{
    /// <summary>It covers the list with all that belongs to it; its owner shows and hides it.</summary>
    public static Node AddEmptyNote(
        this Node parent,
        string text,
        int width,
        int height,
        string picture,
        string art = "ui",
        Tone tone = Tone.Violet
    )
    {
        var note = parent.AddNode("Empty");
        note.Add<Panel>(panel => panel.Depth = (parent.GetAbove<Panel>()?.Depth ?? 0) + 2);
        note.AddCard(0, 0, width, height, tone).Node.Add<HitArea>();
        const int right = 110;
        var ground = 98 - height / 2;
        note.AddRays(right, 24, height);
        note.AddSprite("rabbit_shade", right, ground + 4).Color = Color.White.WithAlpha(0.4f);
        // a picture has a margin below
        note.AddSprite(picture, right, ground - 8, atlas: art).Pivot = Pivot.Bottom;
        Rabbit.Create(note, -right, ground, height * 0.62f, Rabbit.Mood.Calm, pointing: true);
        note.AddSprite("panel_toast", 0, 50 - height / 2, width - 160, 60);
        note.AddLabel(text, 0, 51 - height / 2, 28, TextStyle.Outlined, width - 220);
        return note;
    }
}
