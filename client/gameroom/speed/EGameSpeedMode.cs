/*
 * Tells which of a speed table's two sets applies.
 */
namespace Jux;

public enum EGameSpeedMode
{
    X1,
    X2,
}
