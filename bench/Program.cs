using Tarvo.Bench;

// Every class that implements IMeasurement is found here; it is called by its name in small letters.
var known = typeof(IMeasurement).Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
    .ToDictionary(type => type.Name.ToLowerInvariant());

var wanted = args.Length > 0 ? args : [.. known.Keys.Order()];
if (wanted.FirstOrDefault(name => !known.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no measurement '{unknown}', but: {string.Join(", ", known.Keys.Order())}");
    return 1;
}
foreach (var name in wanted) ((IMeasurement)Activator.CreateInstance(known[name])!).Run(new Report(name));
return 0;
