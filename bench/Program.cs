using Tarvo.Bench;

// Every class that implements IMeasurement is found here; it is called by its name in small letters.
var known = typeof(IMeasurement).Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
    .ToDictionary(type => type.Name.ToLowerInvariant());

if (args is [] || !args.All(known.ContainsKey))
{
    Console.Error.WriteLine($"Name one or more of: {string.Join(", ", known.Keys.Order())}");
    return 1;
}
foreach (var name in args) ((IMeasurement)Activator.CreateInstance(known[name])!).Run(new Report(name));
return 0;
