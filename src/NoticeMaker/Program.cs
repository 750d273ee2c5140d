using NoticeMaker;

// Writes down whose work ships with the game, since most licences ask for that. Told are a list of all files that ship, and the result.
Package[] packages = [.. File.ReadLines(args[0]).Select(Package.FolderOf).OfType<string>().Distinct().Select(folder => new Package(folder))];
foreach (var package in packages.Where(package => !package.IsClear))
    Console.Error.WriteLine($"NoticeMaker : error : {package.Name} ships with the game, and its licence is missing: src/NoticeMaker/Texts/{package.Licence}.txt");
if (!packages.All(package => package.IsClear)) return 1;

using var notices = new StreamWriter(args[1]) { NewLine = "\n" };
notices.WriteLine("The game ships with the work of others. Here is what it is, whose it is, and on which terms it may be given on.");
string line = new('=', 80);
foreach (var alike in packages.OrderBy(package => package.Name).GroupBy(package => package.Terms))
    notices.WriteLine($"\n\n{line}\n{string.Join("\n\n", alike.Select(package => package.Title))}\n{line}\n\n{alike.Key}");
return 0;
