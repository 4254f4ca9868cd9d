namespace Desktop;

/// <summary>Prints the figures that the program is held to, one "name value" a line.</summary>
internal static class Bench
{
    public static int Run(string[] args) => 0;
}
