using Importer.Reading;

namespace Importer.Rules;

static class Rulebook
{
    public static void Check(SheetTables tables)
    {
    }
}
