namespace Tarvo.LocalServer;

/// <summary>
/// One fact about everybody, such as their chips for a ranking, taken from their states of one kind. The states of those who are
/// away stay in the file. <see cref="Storage.Survey"/> makes one.
/// </summary>
/// <param name="read">Takes the fact from a state. What is none or 0 needs no room.</param>
/// <param name="sign">Stands in each stored state that has a fact, so that the others needn't be read.</param>
sealed class Survey<TState, TFact>(Storage storage, Func<TState, TFact?> read, string sign) : ISurvey where TState : class
{
    readonly Dictionary<int, TFact> facts = [];

    /// <summary>By the id of the player.</summary>
    public IReadOnlyDictionary<int, TFact> Facts
    {
        get
        {
            storage.UpdateSurveys();
            return facts;
        }
    }

    public string Sign => sign;

    public void Note(int owner, object state)
    {
        if (read((TState)state) is { } fact && !EqualityComparer<TFact>.Default.Equals(fact, default)) facts[owner] = fact;
        else facts.Remove(owner);
    }

    public void Forget(int owner) => facts.Remove(owner);
}

interface ISurvey
{
    string Sign { get; }
    void Note(int owner, object state);
    void Forget(int owner);
}
