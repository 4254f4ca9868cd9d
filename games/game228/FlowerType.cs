namespace Game228;

/// <summary>The number in the name of a flower's sprite.</summary>
public enum FlowerType
{
    WhiteBud,
    WhiteRose,
    RedRose,
}
