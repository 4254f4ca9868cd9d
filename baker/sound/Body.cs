namespace Baker.Sounds;

/// <summary>The body of an instrument, or a throat: it carries some pitches further than others.</summary>
internal static class Body
{
    /// <summary>How much stronger a tone of this pitch leaves the body than it entered.</summary>
    /// <param name="body">Resonances, each with its pitch in hertz, its width in octaves and its strength in decibels.</param>
    public static double Carry(double[][] body, double hertz)
    {
        var decibels = 0.0;
        foreach (var resonance in body)
        {
            var away = Math.Log2(hertz / resonance[0]) / resonance[1];
            decibels += resonance[2] * Math.Exp(-away * away);
        }
        return Math.Pow(10, decibels / 20);
    }
}
