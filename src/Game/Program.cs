if (StartOptions.Value("-logFile") is { Length: > 0 } log) Log.OpenFile(log);
Content.OnLoad();
try
{
    return GameLoop.Run("Vorquel Dorez", 1280, 720, VQ.Game.Boot.Start);
}
catch (NoWindowException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
