using Desktop;
using Engine;

Device.ProgramName = "Mirthvale";

// decoded pictures are large and soon gone: their memory goes back at once
Device.ReturnBlocksFrom(2 << 20);

return args switch
{
    ["look", .. var rest] => Look.Run(rest),
    ["bench", .. var rest] => Bench.Run(rest),
    [Bench.TrialWord, var place, .. var figures] => Bench.RunTrial(int.Parse(place), figures),
    [StartFigure.Word, var data] => StartFigure.StartAndEnd(data),
    _ => Play.Run(args),
};
