using Importer.Reading;
using Importer.Rules;

if (args is not [string content, string result])
{
    Console.WriteLine("Usage: Importer FOLDER_WITH_SHEETS RESULT");
    return 1;
}
var tables = new SheetTables(content);
if (tables.Problems.All.Count == 0) Rulebook.Check(tables);
foreach (string problem in tables.Problems.All) Console.Error.WriteLine(problem);
if (tables.Problems.All.Count > 0) return 1;
tables.Save(result);
Console.WriteLine("Still to be drawn or modelled, for features to come:");
foreach (string line in new ArtRules(tables).StillToBeMade()) Console.WriteLine($"  {line}");
return 0;
