using Desktop;

return args switch
{
    ["look", .. var rest] => Look.Run(rest),
    ["bench", .. var rest] => Bench.Run(rest),
    [StartFigure.Word, var data] => StartFigure.StartAndEnd(data),
    _ => Play.Run(args),
};
