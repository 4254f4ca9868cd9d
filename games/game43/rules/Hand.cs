namespace Game43;

/// <summary>The cards of one side, as the codes on the wire: 1 to 52, four suits to a rank. 0 is no card.</summary>
public readonly record struct Hand(byte First, byte Second, byte Third = 0)
{
    public byte[] Codes => [First, Second, Third];

    public bool HasThird => Third != 0;

    /// <summary>Of the first two cards.</summary>
    public int FirstPoint => (PointOf(First) + PointOf(Second)) % 10;

    public int Point => (FirstPoint + PointOf(Third)) % 10;

    public bool IsPair => RankOf(First) == RankOf(Second);

    public bool IsNatural => FirstPoint >= 8;

    public static int RankOf(int code) => (code + 3) / 4;

    public static int PointOf(int code) => PointOfRank(RankOf(code));

    public static int PointOfRank(int rank) => rank < 10 ? rank : 0;

    public static CardFace? FaceOf(int code) =>
        code is >= 1 and <= 52 ? new(RankOf(code), (Suit)((code - 1) % 4)) : null;
}
