/*
 * Lends a component to code that has none, so that its routines have something to run on. The
 * first getInstance creates a node on the persistent stage, and a later call builds another if
 * that one is no longer alive.
 */
using System.Collections;
using Engine;

namespace Utility;

/// <summary>Runs the routines of classes that are no components.</summary>
public sealed class CStepRoutine : Component
{
    private const string CLASS_NAME = nameof(CStepRoutine);
    private static CStepRoutine? instance;

    public static CStepRoutine getInstance() =>
        instance.IsAlive() ? instance : instance = new Node(CLASS_NAME, Stage.Persistent).Add<CStepRoutine>();

    public Routine RunStartStepRoutine(IEnumerator routine) => Run(routine);

    public void RunStopStepRoutine(Routine handle) => handle.Stop();
}
