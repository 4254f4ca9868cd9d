/*
 * Gives game 246 its own speed type, with all values inherited, for the scene and view to name.
 */
using EdgeRuns;

namespace Jux;

public sealed class GameSpeed_G246 : EdgeRunsSpeed;
