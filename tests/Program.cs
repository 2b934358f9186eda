// The tests start this program themselves, to end it while it works.
if (args is ["save", var folder]) Tests.Framework.Data.SavingGame.Run(folder);
