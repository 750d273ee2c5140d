using Importer.Reading;
using Importer.Rules;

const int SheetsHaveMistakes = 2; // the build tells this from a fault of its own
if (args is not [var content, ..])
{
    Console.WriteLine("Usage: Importer FOLDER_WITH_SHEETS [RESULT]\nChecks all sheets, and packs them for the game.");
    return 1;
}
var tables = new SheetTables(content);
if (tables.Problems.All.Count == 0) Rulebook.Check(tables);
foreach (string problem in tables.Problems.All) Console.Error.WriteLine(problem);
if (tables.Problems.All.Count > 0) return SheetsHaveMistakes;
if (args is [_, var result]) tables.Save(result);
return 0;
