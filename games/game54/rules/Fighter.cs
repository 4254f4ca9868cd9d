namespace Game54;

/// <summary>Who fights in the duel. The wizard is at home there; his crystal ball calls one of the others.</summary>
public enum Fighter
{
    Mouse,
    Wizard,
    Lion,
}
