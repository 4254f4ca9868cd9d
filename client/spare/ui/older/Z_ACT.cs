/*
 * Keeps a list of objects, each with its own options, and draws them with a pool of sprites that
 * is filled anew in drawing order. Callers build and change the objects by number between frames;
 * OnUpdate then drops those that are over, lets each element answer the pointer and step, and
 * draws them all. Drawing also finds the topmost element under the pointer, which the next frame's
 * Answer reads from lastSelected. INIT has to come first, since both limits start at 0 and nothing
 * can be created or drawn until they are raised.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// Objects that move and play <see cref="ACT_STRUCT">acts</see>, and menus whose options answer the pointer. Each is known
/// by its number, and an option by its own; -1 means the object itself.
/// </summary>
public sealed partial class Z_ACT : Component
{
    /// <summary>Seconds of a move, unless it says otherwise.</summary>
    public const float DEFAULT_OBJ_TIMER = 0.2f;

    private readonly List<OBJ_STRUCT> OBJ = [];
    private readonly List<Sprite> UISPRITE = [];
    private int capacity;
    private int MAX_UISPRITE;
    private int used;

    /// <summary>A press is taken by one option only.</summary>
    private bool isPressFresh;
    /// <summary>
    /// Whether the button was down; OnUpdate reads it as the state of the frame before and only
    /// then overwrites it.
    /// </summary>
    private bool isPressed;
    private OBJ_STRUCT? lastSelected;
    private OBJ_STRUCT? selected;

    public void INIT(int mostObjects, int mostSprites) => (capacity, MAX_UISPRITE) = (mostObjects, mostSprites);

    /// <summary>An object of the same number makes way. False if there is no room.</summary>
    public bool CREATE_OBJ(int id) => Create(new(id, -1));

    public bool CREATE_MENU(int id) => Create(new(id, -1) { IsMenu = true });

    public bool CREATE_OPTIONS(int id, int option)
    {
        // -1 is refused because it stands for the object itself, and an option needs an object
        // that exists already. Options do not count towards the capacity.
        if (option == -1 || GET_OBJ_STRUCT(id) is not { } master)
            return false;
        DEL_OPTIONS(id, option);
        master.Options.Add(new(id, option));
        return true;
    }

    public void DEL_OBJ(int id) => OBJ.RemoveAll(master => master.ID == id);

    public void DEL_OPTIONS(int id, int option)
    {
        if (option == -1)
            DEL_OBJ(id);
        else
            GET_OBJ_STRUCT(id)?.Options.RemoveAll(it => it.OPTIONS == option);
    }

    public void DEL_ALL_OBJ() => OBJ.Clear();

    /// <summary>
    /// Null if the object or the option is missing, which turns the setters below into calls
    /// without effect instead of failures.
    /// </summary>
    public OBJ_STRUCT? GET_OBJ_STRUCT(int id, int option = -1)
    {
        var master = OBJ.Find(it => it.ID == id);
        return option == -1 ? master : master?.Options.Find(it => it.OPTIONS == option);
    }

    /// <returns>The option that was pressed last, or -1.</returns>
    public int GET_MENU_ANS(int id) => GET_OBJ_STRUCT(id)?.ANS ?? -1;

    public void SET_OBJ_XY(int id, int option, Vector2 place) => GET_OBJ_STRUCT(id, option)?.Place.Jump(place);

    public void SET_OBJ_XY2(int id, int option, Vector2 place, float seconds = DEFAULT_OBJ_TIMER) =>
        GET_OBJ_STRUCT(id, option)?.Place.Go(place, seconds);

    public void SET_OBJ_SC(int id, int option, Vector2 scale) => GET_OBJ_STRUCT(id, option)?.Scale.Jump(scale);

    public void SET_OBJ_SC2(int id, int option, Vector2 scale, float seconds = DEFAULT_OBJ_TIMER) =>
        GET_OBJ_STRUCT(id, option)?.Scale.Go(scale, seconds);

    public void SET_OBJ_RA(int id, int option, float angle)
    {
        // Ends the steady turning first, or it would go on from the new angle.
        SET_OBJ_ADD_RA(id, option, 0);
        GET_OBJ_STRUCT(id, option)?.Turn.Jump(new(angle, 0));
    }

    /// <summary>Turns through all angles between, not the shorter way.</summary>
    public void SET_OBJ_RA2(int id, int option, float angle)
    {
        SET_OBJ_ADD_RA(id, option, 0);
        GET_OBJ_STRUCT(id, option)?.Turn.Go(new(angle, 0), DEFAULT_OBJ_TIMER);
    }

    /// <summary>Turns by so many degrees in each frame.</summary>
    public void SET_OBJ_ADD_RA(int id, int option, float step)
    {
        if (GET_OBJ_STRUCT(id, option) is not { } element)
            return;
        // Puts an unfinished turn at its goal, so that it does not run on beside the steps.
        // SET_OBJ_RA2 comes through here too and therefore cuts a running turn short before it
        // begins the next.
        element.Turn.Jump(element.Turn.Goal);
        element.ADD_RA = step;
    }

    /// <summary>Shows one act in all states, from its beginning.</summary>
    public void SET_OBJ_SD(int id, int option, int act)
    {
        if (GET_OBJ_STRUCT(id, option) is not { } element)
            return;
        // State 0 gets the act and the others 0; "with" keeps the rest of each state, such as its
        // Place.
        for (var state = 0; state < element.STATE_p.Length; state++)
            element.STATE_p[state] = element.STATE_p[state] with { SD = state == 0 ? act : 0 };
        element.NOW_ACT_TIMER_d = 0;
    }

    protected override void OnUpdate()
    {
        // A press stays fresh while the button is held, until an option takes it. One that began
        // beside the menu can therefore still be taken by an option the pointer slides onto.
        isPressFresh = Input.GetButton() && (isPressFresh || !isPressed);
        isPressed = Input.GetButton();
        OBJ.RemoveAll(master => master.IsOver);
        foreach (var master in OBJ)
        {
            master.Options.RemoveAll(option => option.IsOver);
            // The object goes before its options here and in the drawing below. Step must not
            // change the lists being walked, or the foreach throws.
            foreach (var element in master.Options.Prepend(master))
            {
                Answer(element, master);
                element.Step(this, Time.Delta);
            }
        }
        (used, selected) = (0, null);
        foreach (var master in OBJ)
        foreach (var element in master.Options.Prepend(master))
            Draw(element, master);
        foreach (var surplus in UISPRITE.Skip(used))
            surplus.Node.Destroy();
        UISPRITE.RemoveRange(used, UISPRITE.Count - used);
        lastSelected = selected;
    }

    private bool Create(OBJ_STRUCT master)
    {
        // Removing the namesake before counting lets an object be replaced even when the list is
        // full. The new one goes to the end and is drawn over the others.
        DEL_OBJ(master.ID);
        if (OBJ.Count >= capacity)
            return false;
        OBJ.Add(master);
        return true;
    }

    /// <summary>What lay under the pointer in the frame before is hovered, and then pressed.</summary>
    private void Answer(OBJ_STRUCT element, OBJ_STRUCT master)
    {
        // Draw finds the element in one frame, the next makes it Hover, and the one after that can
        // make it Pressed at the earliest.
        var isSelected = element == lastSelected;
        if (element.STATE == OBJ_STRUCT.EState.Locked)
            return;
        if (element.STATE == OBJ_STRUCT.EState.Normal)
            element.STATE = isSelected ? OBJ_STRUCT.EState.Hover : OBJ_STRUCT.EState.Normal;
        else if (element.STATE == OBJ_STRUCT.EState.Hover && isSelected)
        {
            if (!isPressFresh)
                return;
            element.STATE = OBJ_STRUCT.EState.Pressed;
            if (element == master)
                return;
            (master.ANS, isPressFresh) = (element.OPTIONS, false);
        }
        else if (!(isSelected && isPressed) && !(master.KeepsSelection && element.OPTIONS == master.ANS))
            element.STATE = OBJ_STRUCT.EState.Normal;
    }

    private void Draw(OBJ_STRUCT element, OBJ_STRUCT master)
    {
        // An element without a picture, or beyond the sprite limit, is not tested against the
        // pointer either, so it cannot be selected.
        if (element.LastDraw is not { ATLAS_p: { } atlas, SPRITE_NAME: not "" } picture || used == MAX_UISPRITE)
            return;
        if (used == UISPRITE.Count)
            UISPRITE.Add(Node.AddNode("Act").Add<Sprite>());
        var sprite = UISPRITE[used++];
        (sprite.Atlas, sprite.SpriteName) = (atlas, picture.SPRITE_NAME);

        var place = Vector2.Zero;
        if (element is { ACT_DRAW_p: { } draw, ACT_p: { } act })
            place = SPECIAL_DRAW.ROT_2D(draw.Place - draw.Center - act.Center, act.RA) * act.Scale;
        // An option goes through its own turn, scale and place first and then through its
        // object's. With no turns, offsets or centres, an option at (10, 0) in an object at (100,
        // 50) with scale 2 lands at (120, 50).
        var (angle, scale) = (master.RA, master.Scale.Now);
        if (element == master)
            place -= master.Center;
        else
        {
            place += element.STATE_p[(int)element.STATE].Place - element.Center;
            place = SPECIAL_DRAW.ROT_2D(place, element.RA) * element.Scale.Now + element.Place.Now + master.Center;
            (angle, scale) = (SPECIAL_DRAW.FIX_RA(angle + element.RA), scale * element.Scale.Now);
        }
        place = SPECIAL_DRAW.ROT_2D(place, master.RA) * master.Scale.Now + master.Place.Now;
        (sprite.Node.LocalPosition, sprite.Node.LocalAngle) = (new(place, 0), angle);
        SPECIAL_DRAW.SNAP(sprite, scale.X, scale.Y);
        if ((element == master || master.IsMenu) && IsUnderPointer(sprite))
            selected = element;
    }

    private static bool IsUnderPointer(Sprite sprite)
    {
        // In the node's own space a turned sprite is still an upright rectangle around 0: one 40
        // wide is hit from -20 to 20, edges included.
        var pointer = sprite.Node.ToLocal(new(Input.Pointer, 0));
        return Math.Abs(pointer.X) <= sprite.Width / 2 && Math.Abs(pointer.Y) <= sprite.Height / 2;
    }
}
