/*
 * Gives game 45 its own root type, which Scene opens.
 */
using EdgeRuns;

namespace Game45;

public sealed class GameControler : EdgeRunsRoot;
