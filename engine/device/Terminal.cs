namespace Engine;

/// <summary>
/// The terminal that the program was started from. It may be closed before the program ends, or its output go to a full disk:
/// a line that can't be written is left out.
/// </summary>
public static class Terminal
{
    public static void Print(string line) => Write(line, isError: false);

    public static void PrintError(string line) => Write(line, isError: true);

    private static void Write(string line, bool isError)
    {
        try
        {
            (isError ? Console.Error : Console.Out).WriteLine(line);
        }
        catch (IOException) { }
    }
}
