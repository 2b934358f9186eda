using System.Diagnostics;
using Packer;

// packer <content folder> <output folder> [<assembly with components> <file that lists the assemblies it needs>]
var watch = Stopwatch.StartNew();
if (args.Length >= 3) GameComponents.Add(args[2], args.Length > 3 ? File.ReadAllLines(args[3]) : []);
var problems = new Problems();
var made = ContentPacker.Run(args[0], args[1], problems);
foreach (var line in problems.Lines) Console.WriteLine(line);
if (problems.Any) return 1;
if (made > 0) Console.WriteLine($"Packed {made} asset packages in {watch.Elapsed.TotalSeconds:F1} s.");
return 0;
