using System.Numerics;

namespace Game22;

/// <summary>A stone cube of a board, or one of the pieces into which it has burst.</summary>
public sealed class Cube
{
    public const int Top = 0;
    public const int Back = 2;
    public const int Bottom = 5;

    /// <summary>The icon on each face: top, front, back, right, left, bottom.</summary>
    public int[] Icons { get; set; } = new int[6];

    /// <summary>The face whose icon is glazed; the others are bare stone.</summary>
    public int Glazed { get; set; } = Top;

    /// <summary>In cells from the middle of the board.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>Units above its place.</summary>
    public float Lift { get; set; }

    /// <summary>From 0 to 1, where it is under water.</summary>
    public float Sunk { get; set; }

    public Quaternion Turn { get; set; } = Quaternion.Identity;

    /// <summary>1 plain, 2 bursting, 3 chosen by the hidden game: see <see cref="MatChange"/>.</summary>
    public int Material { get; set; } = 1;

    /// <summary>From 0 to 1: the light that breaks out of its cracks.</summary>
    public float Heat { get; set; }

    /// <summary>It has the golden frame of a winner.</summary>
    public bool IsFramed { get; set; }

    public Vector3 Place => Pool.PlaceOf(Cell, Lift, Sunk);

    /// <summary>What is on its faces, as one number: cubes that look alike have the same.</summary>
    public int Faces => Icons.Aggregate(Glazed, (faces, icon) => faces << 4 | icon);

    /// <summary>Shows an icon, upright.</summary>
    public void Show(int icon) => (Icons[Top], Glazed, Turn) = (icon, Top, Quaternion.Identity);
}
