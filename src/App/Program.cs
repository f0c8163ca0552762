return Tarvo.App.Application.Run(args);
