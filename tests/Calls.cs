/*
 * Collects who uses which types and members of the engine and the game, so that tests can ask
 * whether a name is needed. The constructor does all the reading: it walks through the program's
 * code, takes the references of the other programs, adds the declarations behind used overrides,
 * and then gathers words and texts from the source and content files. IsUsed and IsUsedByProgram
 * only look into these sets, and Names lists the candidates to ask about. ByProgram and ByTools
 * are run on the same types, from different starting points.
 */
using System.Text.RegularExpressions;
using Mono.Cecil;
using AssemblyName = System.Reflection.AssemblyName;

namespace Tests;

/// <summary>Who uses what of the engine and the system, read from the built programs.</summary>
sealed partial class Calls
{
    static readonly string[] Program = ["Engine", "ToyBattles"];
    /// <summary>
    /// Use by these is kept apart in usedBesides, so that IsUsedByProgram can ignore it.
    /// </summary>
    static readonly string[] Besides = ["Balance", "Bench", "Gallery", "GameServer", "Icons", "Monkey", "Packer", "Player", "Tests"];

    readonly DefaultAssemblyResolver assemblies = new();
    /// <summary>
    /// Definitions are compared by reference, so each assembly must be loaded only once, through
    /// the shared resolver.
    /// </summary>
    readonly HashSet<IMemberDefinition> usedByProgram = [], usedBesides = [];
    readonly Dictionary<string, int> words = [];
    readonly HashSet<string> texts = [];

    internal Calls(string repository)
    {
        assemblies.AddSearchDirectory(AppContext.BaseDirectory);
        // The folder of the system's own assemblies. Above resolves base types and interfaces up
        // to object, which fails if they can't be found.
        assemblies.AddSearchDirectory(Path.GetDirectoryName(typeof(object).Assembly.Location)!);
        // Attributes of the assembly itself belong to no type, so ReadType wouldn't see them.
        foreach (var assembly in Program) NoteAttributes(Read(assembly).Assembly);
        foreach (var type in Types) ReadType(type);
        // The reference tables are enough for these programs, because what they use lies in
        // another module. Within the program, uses of a module's own members aren't listed there,
        // hence the walk through the method bodies in ReadType.
        foreach (var module in Besides.Select(Read))
            foreach (var used in module.GetMemberReferences().Concat(module.GetTypeReferences())) Note(used, usedBesides);
        // Has to follow all the reading above, since it starts from what is already noted as used.
        // A call of an override also counts as use of the methods it overrides or fulfils.
        foreach (var method in Types.SelectMany(static type => type.Methods))
            foreach (var used in (HashSet<IMemberDefinition>[])[usedByProgram, usedBesides])
                if (used.Contains(method)) used.UnionWith(Promises(method));

        // Constants leave no trace in what is built, and tables call methods by a text: both are looked for by their word.
        foreach (var word in Files(repository, "*.cs", "engine", "src", "tools", "tests", "bench").SelectMany(static text => Word().Matches(text)))
            words[word.Value] = words.GetValueOrDefault(word.Value) + 1;
        foreach (var text in Files(repository, "*.*", "content", "tests/content").SelectMany(static file => Text().Matches(file)))
            texts.Add(text.Groups[1].Value);

        // Unlike Word, this pattern keeps hyphens, so "big-tank" remains one word.
        var contentWords = Files(repository, "*.*", "content").SelectMany(static file => Regex.Matches(file, @"[\w-]+")).Select(static word => word.Value).ToHashSet();
        var types = Types.ToList();
        ByProgram = new(types, contentWords, IsOurs);
        ByProgram.AddProgram(Read("ToyBattles"));
        ByProgram.Run();
        ByTools = new(types, contentWords, IsOurs);
        ByTools.AddProgram(Read("ToyBattles"));
        // Tests are left out, so that a member which only a test refers to gains nothing from it
        // here.
        foreach (var tool in Besides.Except(["Tests"])) ByTools.AddReferences(Read(tool));
        ByTools.Run();
    }

    internal Reachability ByProgram, ByTools;

    /// <summary>
    /// Every type and member that somebody has to name in order to use it. Hooks, fields of saves and tables,
    /// and what an attribute gives to the packer or the publisher's software are reached in other ways.
    /// </summary>
    internal IEnumerable<IMemberDefinition> Names =>
        from type in Types
        where !IsMade(type) && type.Name != "<Module>"
        from member in MembersOf(type).Prepend(type)
        where !member.CustomAttributes.Any(static attribute => IsOurs(attribute.AttributeType) && !IsMark(attribute))
        select member;

    /// <summary>
    /// A constant's own declaration is one occurrence of its word, so only a count above 1 speaks
    /// for use: declared and read once gives 2. Words are counted wherever they stand, even in
    /// comments, so a shared name can hide an unused constant but not the reverse. Content can only
    /// name static methods.
    /// </summary>
    internal bool IsUsed(IMemberDefinition member) => IsUsedByProgram(member) || Parts(member).Any(usedBesides.Contains)
        || HasConstants(member) && words.GetValueOrDefault(member.Name) > 1
        || member is MethodDefinition { IsStatic: true } && texts.Contains(member.Name);

    internal bool IsUsedByProgram(IMemberDefinition member) => Parts(member).Any(usedByProgram.Contains);

    /// <summary>
    /// A mark on a type also covers its members and nested types, because the search climbs the
    /// declaring types until there is none.
    /// </summary>
    internal static bool IsMarked(IMemberDefinition? member) =>
        member is not null && (member.CustomAttributes.Any(IsMark) || IsMarked(member.DeclaringType));

    IEnumerable<TypeDefinition> Types => Program.SelectMany(name => Read(name).GetTypes());

    /// <summary>
    /// Takes the full name from the file, so that the resolver finds the assembly in its cache when
    /// it is asked again and returns the same definitions.
    /// </summary>
    ModuleDefinition Read(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, name + ".dll");
        return assemblies.Resolve(AssemblyNameReference.Parse(AssemblyName.GetAssemblyName(file).FullName)).MainModule;
    }

    void ReadType(TypeDefinition type)
    {
        Note(type.BaseType, usedByProgram);
        foreach (var owner in (IEnumerable<ICustomAttributeProvider>)[type, .. type.Fields, .. type.Properties, .. type.Methods]) NoteAttributes(owner);
        foreach (var contract in type.Interfaces) Note(contract.InterfaceType, usedByProgram);
        // The type is given as the user, so a node with a field of its own type doesn't count as
        // using itself.
        foreach (var field in type.Fields) Note(field.FieldType, usedByProgram, type);
        foreach (var method in type.Methods)
        {
            Note(method.ReturnType, usedByProgram, type);
            foreach (var parameter in method.Parameters) Note(parameter.ParameterType, usedByProgram, type);
            if (!method.HasBody) continue;
            // Operands are also numbers, texts and jump targets; only those that refer to a type
            // or member matter. The method is given as the user, so recursion isn't counted.
            foreach (var step in method.Body.Instructions)
                if (step.Operand is MemberReference used) Note(used, usedByProgram, method);
        }
    }

    void NoteAttributes(ICustomAttributeProvider owner)
    {
        foreach (var attribute in owner.CustomAttributes)
        {
            Note(attribute.Constructor, usedByProgram);
            // Only an argument such as typeof(Tank) is a TypeReference. Others become null, which
            // Note ignores.
            foreach (var argument in attribute.ConstructorArguments) Note(argument.Value as TypeReference, usedByProgram, owner as IMemberDefinition);
        }
    }

    /// <summary>Who calls himself isn't used for that.</summary>
    static void Note(MemberReference? used, HashSet<IMemberDefinition> all, IMemberDefinition? by = null)
    {
        switch (used)
        {
            case null or GenericParameter: return;
            case GenericInstanceType type: foreach (var argument in type.GenericArguments) Note(argument, all, by); break;
            case GenericInstanceMethod method: foreach (var argument in method.GenericArguments) Note(argument, all, by); break;
        }
        // Wrappers are peeled off one at a time, after the switch has noted the type arguments.
        // For List<Tank>[] the array leads to List<Tank>, which notes Tank and then List, and List
        // is dropped below as a type of the system.
        if (used is TypeSpecification wrapped) { Note(wrapped.ElementType, all, by); return; }
        if (used is MethodSpecification made) { Note(made.ElementMethod, all, by); return; }
        // Using a member also uses its type. A type that isn't nested has no declaring type, and
        // the null ends the recursion.
        Note(used.DeclaringType, all, by);
        if (!IsOurs(used as TypeReference ?? used.DeclaringType.GetElementType())) return;
        // Leaves out the user itself and the types around it: a method in Outer.Inner that
        // mentions Outer is no reason to keep Outer. A call to another method of the same type
        // does count.
        if (used.Resolve() is { } member && member != by && !IsInside(by, member)) all.Add(member);
    }

    static bool IsInside(IMemberDefinition? member, IMemberDefinition type) =>
        member is not null && (member.DeclaringType == type || IsInside(member.DeclaringType, type));

    /// <summary>
    /// For a type defined in the module that mentions it, the scope is the module, whose file name
    /// isn't the assembly's name; otherwise it is a reference to the assembly.
    /// </summary>
    static bool IsOurs(TypeReference type) => Program.Contains(type.Scope is ModuleDefinition here ? here.Assembly.Name.Name : type.Scope?.Name);

    internal static bool IsMark(CustomAttribute attribute) => attribute.AttributeType.Name == nameof(KnownOutsideAttribute);

    static IEnumerable<IMemberDefinition> MembersOf(TypeDefinition type)
    {
        if (type.IsEnum || type.BaseType?.Name == nameof(MulticastDelegate)) return [];
        // Public fields are left out. So are methods with special names, such as constructors,
        // operators and accessors; accessors are judged through their property or event.
        var members = type.Properties.Concat<IMemberDefinition>(type.Events).Concat(type.Fields.Where(static field => !field.IsPublic))
            .Concat(type.Methods.Where(static method => !method.IsSpecialName));
        // An override may be called through its base type or interface, so the lack of a direct
        // call proves nothing about it.
        return members.Where(static member => !IsMade(member)
            && !Parts(member).OfType<MethodDefinition>().Any(static method => method.HasOverrides || Promises(method).Any()));
    }

    static bool HasConstants(IMemberDefinition member) =>
        member is FieldDefinition { IsLiteral: true } || member is TypeDefinition type && type.Fields.Any(static field => field.IsLiteral);

    /// <summary>
    /// Code refers to accessors, not to the property or event itself, so use of either accessor
    /// counts as use of the whole. A missing getter or setter is skipped.
    /// </summary>
    internal static IEnumerable<IMemberDefinition> Parts(IMemberDefinition member) => member switch
    {
        PropertyDefinition property => ((IMemberDefinition?[])[property.GetMethod, property.SetMethod]).OfType<IMemberDefinition>(),
        EventDefinition @event => [@event.AddMethod, @event.RemoveMethod],
        _ => [member],
    };

    /// <summary>What the method overrides or fulfils, by which it may be called.</summary>
    static IEnumerable<MethodDefinition> Promises(MethodDefinition method) => !method.IsVirtual ? [] :
        from type in Above(method.DeclaringType)
        from promise in type.Methods
        where promise.IsVirtual && promise.Name == method.Name && promise.Parameters.Count == method.Parameters.Count
        select promise;

    /// <summary>
    /// Goes up through interfaces and base types, nearest first on each path. It ends where the
    /// base type is null, which OfType drops.
    /// </summary>
    static IEnumerable<TypeDefinition> Above(TypeDefinition type) => type.Interfaces.Select(static contract => contract.InterfaceType).Append(type.BaseType)
        .OfType<TypeReference>().Select(static above => above.Resolve()).SelectMany(static above => Above(above).Prepend(above));

    /// <summary>By the compiler, or by a generator.</summary>
    static bool IsMade(IMemberDefinition? member) => member is not null && (member.Name.Contains('<') || IsMade(member.DeclaringType)
        || member.CustomAttributes.Any(static attribute => attribute.AttributeType.Name is "CompilerGeneratedAttribute" or "GeneratedCodeAttribute"));

    /// <summary>
    /// Skips build folders, where generated copies of source would raise the word counts. A folder
    /// that doesn't exist throws.
    /// </summary>
    static IEnumerable<string> Files(string repository, string pattern, params IEnumerable<string> rooms) =>
        from room in rooms
        from file in Directory.EnumerateFiles(Path.Combine(repository, room), pattern, SearchOption.AllDirectories)
        where !Built().IsMatch(file)
        select File.ReadAllText(file);

    [GeneratedRegex(@"[\\/](bin|obj)[\\/]")] private static partial Regex Built();
    [GeneratedRegex(@"\w+")] private static partial Regex Word();
    /// <summary>A whole value, and not the name of one.</summary>
    [GeneratedRegex("\"(\\w+)\"(?!:)")] private static partial Regex Text();
}
