namespace Game49;

public enum BallType
{
    gray,
    purple,
    blue,
    green,
    yellow,
    Dead,
    rainbow,
}

/// <summary>A pearl of the chain.</summary>
/// <param name="Code">As messages send it: its tens tell the colour, its units how much it is worth.</param>
public readonly record struct Ball(int Code)
{
    public BallType Type =>
        Code switch
        {
            >= 10 and <= 14 => BallType.purple,
            >= 20 and <= 24 => BallType.blue,
            >= 30 and <= 34 => BallType.green,
            >= 40 and <= 44 => BallType.yellow,
            50 => BallType.Dead,
            >= 60 and <= 63 => BallType.rainbow,
            _ => BallType.gray,
        };

    /// <summary>Times the total bet; of a rainbow, times what the others win.</summary>
    public int Value =>
        Type switch
        {
            BallType.purple => Code - 9,
            BallType.blue => Code - 16,
            BallType.green => Code - 23,
            BallType.yellow => Code - 30,
            BallType.rainbow => Code - 58,
            _ => 0,
        };

    /// <summary>It wins something by itself, if only nothing.</summary>
    public bool IsNormal => Type < BallType.Dead;

    /// <summary>A pearl of a colour, worth any of its values.</summary>
    public static Ball Draw(Random random, BallType type) =>
        new(
            type switch
            {
                BallType.gray => 0,
                BallType.Dead => 50,
                BallType.rainbow => 60 + random.Next(4),
                _ => 10 * (int)type + random.Next(5),
            }
        );
}
