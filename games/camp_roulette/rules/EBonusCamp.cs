/*
 * Names the camps; the values choose pools and travel as bytes.
 */
namespace Games.CampRoulette;

public enum EBonusCamp
{
    SUN,
    MOON,
}
